// A sketch is drawn on a canvas 1000 units wide, whatever the screen: a stroke is a list of points on
// it, x and y by turns.

import type { SketchSegment, SketchStroke } from '@/model/records';

export const CANVAS_WIDTH = 1000;
/** The eraser removes strokes that have a point within this distance. */
const ERASER_REACH = 24;
/** A hand that rests on the paper moves less than this. */
const DAB = 20;
/**
 * The number of points in a piece of the stroke being drawn. A new point changes only the last
 * piece.
 */
const PIECE = 64;

type Points = readonly number[];

/** The point of the canvas under a touch, brought onto it from outside. */
export function pointAt(x: number, y: number, scale: number, aspect: number): [number, number] {
  const within = (value: number, most: number) => Math.min(Math.max(value / scale, 0), most);
  return [within(x, CANVAS_WIDTH), within(y, CANVAS_WIDTH * aspect)];
}

/**
 * An SVG path through the points from the index `from` on, scaled to the screen. The curve passes
 * through the midpoint between two points, so a piece that begins there joins the one before
 * without a bend.
 */
export function strokePath(points: Points, scale: number, from = 0): string {
  const at = (index: number) => {
    const x = points[2 * index] ?? 0;
    const y = points[2 * index + 1] ?? 0;
    return [x * scale, y * scale] as const;
  };
  const between = (index: number) => {
    const [x, y] = at(index - 1);
    const [toX, toY] = at(index);
    return [(x + toX) / 2, (y + toY) / 2] as const;
  };
  const written = (point: readonly number[]) => point.map((value) => value.toFixed(1)).join(' ');

  const count = Math.floor(points.length / 2);
  if (count === 0) return '';
  // The round end of the pen makes a dot of a line that goes nowhere.
  if (count === 1) return `M${written(at(0))}h.1`;
  let path = `M${written(from === 0 ? at(0) : between(from))}`;
  for (let index = from + 1; index < count; index += 1) {
    path += `Q${written(at(index - 1))} ${written(between(index))}`;
  }
  return path;
}

/** A stroke while it is drawn. */
export type LiveStroke = { readonly points: Points; readonly pieces: readonly string[] };

export const NO_STROKE: LiveStroke = { points: [], pieces: [] };

export function addPoint(
  { points, pieces }: LiveStroke,
  point: readonly [number, number],
  scale: number,
): LiveStroke {
  const longer = [...points, ...point];
  const last = Math.floor(Math.max(longer.length / 2 - 2, 0) / PIECE);
  return {
    points: longer,
    pieces: [...pieces.slice(0, last), strokePath(longer, scale, last * PIECE)],
  };
}

/**
 * Whether all of a stroke lies where it began, as when a hand rests on the paper. The next touch,
 * likely the pen, then replaces it.
 */
export function isDab({ points }: LiveStroke): boolean {
  const [startX = 0, startY = 0] = points;
  return points.every((value, at) => Math.abs(value - (at % 2 === 0 ? startX : startY)) < DAB);
}

export const addStroke = (
  sketch: SketchSegment,
  ink: SketchStroke['ink'],
  points: Points,
): SketchSegment => ({
  ...sketch,
  strokes: [...sketch.strokes, { ink, width: PEN_WIDTH, points: points.map(Math.round) }],
});

export const PEN_WIDTH = 3;

/** The sketch without the strokes that have a point near this one; the sketch itself when none has. */
export function eraseAt(sketch: SketchSegment, [x, y]: readonly [number, number]): SketchSegment {
  const left = sketch.strokes.filter(({ points }) => !hasPointNear(points, x, y));
  return left.length === sketch.strokes.length ? sketch : { ...sketch, strokes: left };
}

function hasPointNear(points: Points, x: number, y: number): boolean {
  for (let at = 0; at + 1 < points.length; at += 2) {
    const pointX = points[at] ?? 0;
    const pointY = points[at + 1] ?? 0;
    if (Math.hypot(pointX - x, pointY - y) < ERASER_REACH) return true;
  }
  return false;
}
