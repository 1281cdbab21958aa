/**
 * The outline of rays of light that spread from a point. `width` is the angle of each ray in radians. For
 * soft edges, draw the rays several times, each time a little narrower.
 */
export function raysPath(x: number, y: number, reach: number, count: number, width: number) {
  const at = (angle: number) =>
    `${(x + reach * Math.cos(angle)).toFixed(1)} ${(y + reach * Math.sin(angle)).toFixed(1)}`;
  return Array.from({ length: count }, (_, ray) => {
    const middle = (2 * Math.PI * (ray + 0.25)) / count;
    return `M${x} ${y}L${at(middle - width / 2)}L${at(middle + width / 2)}Z`;
  }).join('');
}
