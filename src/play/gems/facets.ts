import { type Colour, mix } from '@/theme/colour';

type Point = readonly [x: number, y: number];
export type Facet = { readonly d: string; readonly fill: Colour };

/** The colours of a gem, from dark to light. */
export type Tones = readonly [Colour, Colour, ...Colour[]];

/** The direction of the light: from above, and a little from the left. */
const LIGHT: Point = [-0.5, -0.87];

/** The tone at a brightness from 0 to 1. */
function toneAt(tones: Tones, brightness: number): Colour {
  const place = Math.min(0.999, Math.max(0, brightness)) * (tones.length - 1);
  const at = Math.floor(place);
  return mix(tones[at] ?? tones[0], tones[at + 1] ?? tones[1], place - at);
}

/** The path of a polygon. */
export const outlineOf = (points: readonly Point[]) =>
  `M${points.map((point) => point.map((n) => Math.round(n * 10) / 10).join(' ')).join('L')}Z`;

/** A facet: one flat surface of a gem. */
export const facet = (tones: Tones, brightness: number, ...points: readonly Point[]): Facet => ({
  d: outlineOf(points),
  fill: toneAt(tones, brightness),
});

/** How much light falls on a facet that slopes down from the middle towards a point, from 0 to 1. */
function lightOn([x, y]: Point, [middleX, middleY]: Point): number {
  const [dx, dy] = [x - middleX, y - middleY];
  const length = Math.hypot(dx, dy) || 1;
  return 0.5 + 0.5 * ((dx * LIGHT[0] + dy * LIGHT[1]) / length);
}

const between = ([ax, ay]: Point, [bx, by]: Point, t: number): Point => [
  ax + (bx - ax) * t,
  ay + (by - ay) * t,
];

const around = <T>(list: readonly T[], at: number): T => list[at % list.length] as T;

/**
 * The facets of a step cut, seen from above: rings of facets inside each other, around a flat middle. Every second ring
 * is lit from the opposite side, as if it reflected the light.
 */
export function stepCut(
  outline: readonly Point[],
  middle: Point,
  rings: readonly number[],
  tones: Tones,
) {
  return rings.slice(0, -1).flatMap((ring, depth) => {
    const next = rings[depth + 1] ?? 0;
    return outline.map((corner, at) => {
      const other = around(outline, at + 1);
      const lit = lightOn(between(corner, other, 0.5), middle);
      const sparkle = at % 2 === 0 ? 0.06 : -0.06;
      return facet(
        tones,
        (depth % 2 === 0 ? 0.15 + 0.75 * lit : 0.8 - 0.6 * lit) + sparkle,
        between(middle, corner, ring),
        between(middle, other, ring),
        between(middle, other, next),
        between(middle, corner, next),
      );
    });
  });
}

/**
 * The facets of a brilliant, seen from above, with an even number of corners: triangles at the edge, kites inside them,
 * and the flat middle, through which the facets of the underside look like a star.
 */
export function brilliantCut(
  outline: readonly Point[],
  middle: Point,
  table: number,
  tones: Tones,
) {
  const many = outline.length;
  const inner = outline
    .filter((_, at) => at % 2 === 0)
    .map((corner) => between(middle, corner, table));
  const belt = (table + 1) / 2 + 0.04;
  const facets: Facet[] = [];
  for (let at = 0; at < many; at += 2) {
    const corner = around(outline, at);
    const [before, after] = [around(outline, at + many - 1), around(outline, at + 1)];
    const [low, high] = [between(middle, before, belt), between(middle, after, belt)];
    const tip = around(inner, at / 2);
    const next = around(inner, at / 2 + 1);
    const lit = lightOn(corner, middle);
    const litNext = lightOn(after, middle);
    facets.push(
      facet(tones, 0.12 + 0.7 * lit, corner, low, before),
      facet(tones, 0.28 + 0.7 * lit, corner, high, after),
      facet(tones, 0.2 + 0.75 * lit, corner, low, tip, high),
      facet(tones, 0.35 + 0.65 * litNext, tip, high, next),
      facet(tones, 0.78 - 0.5 * lit, tip, between(tip, next, 0.5), middle),
      facet(tones, 0.55 - 0.38 * litNext, between(tip, next, 0.5), next, middle),
    );
  }
  return facets;
}
