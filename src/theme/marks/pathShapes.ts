// Path data for shapes that are easier to compute than to draw. Angles are in degrees, clockwise from three
// o'clock.

export type Point = readonly [x: number, y: number];

/** The point at a distance and an angle from `centre`. */
export function around(centre: Point, radius: number, angle: number): Point {
  const [x, y] = centre;
  const radians = (angle * Math.PI) / 180;
  return [x + radius * Math.cos(radians), y + radius * Math.sin(radians)];
}

/** A point as path data. */
export function at([x, y]: Point): string {
  return `${Number(x.toFixed(2))} ${Number(y.toFixed(2))}`;
}

export function circle(centre: Point, radius: number): string {
  const [x, y] = centre;
  const half = `A${radius} ${radius} 0 1 1 `;
  return `M${at([x - radius, y])}${half}${at([x + radius, y])}${half}${at([x - radius, y])}Z`;
}

/** A drawing for each of `count` directions, spread evenly from `first` on, as one path. */
export function everyWay(count: number, first: number, draw: (angle: number) => string): string {
  return Array.from({ length: count }, (_, i) => draw(first + (i * 360) / count)).join('');
}

/** A five-pointed star with one tip straight up. */
export function star(centre: Point, outer: number, inner: number): string {
  const points = Array.from({ length: 10 }, (_, i) =>
    at(around(centre, i % 2 === 0 ? outer : inner, i * 36 - 90)),
  );
  return `M${points.join('L')}Z`;
}

/** A small flame from its tip down. */
export function flame([x, y]: Point, height: number): string {
  const width = height * 0.3;
  const belly = y + height * 0.66;
  return `M${at([x, y])}C${at([x + width * 0.9, y + height * 0.34])} ${at([x + width * 1.2, y + height * 0.5])} ${at([x + width, belly])}A${width} ${width} 0 0 1 ${at([x - width, belly])}C${at([x - width * 1.2, y + height * 0.5])} ${at([x - width * 0.9, y + height * 0.34])} ${at([x, y])}Z`;
}

/** A ring of petals, each an arc that bulges outwards. */
export function ruffle(centre: Point, radius: number, petals: number, first = -90): string {
  const bulge = (radius * Math.sin(Math.PI / petals) * 1.06).toFixed(2);
  const points = Array.from({ length: petals }, (_, i) =>
    at(around(centre, radius, first + ((i + 1) * 360) / petals)),
  );
  const arcs = points.map((point) => `A${bulge} ${bulge} 0 0 1 ${point}`);
  return `M${points.at(-1)}${arcs.join('')}Z`;
}
