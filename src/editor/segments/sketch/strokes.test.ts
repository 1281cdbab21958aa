import { expect, it } from 'vitest';
import type { SketchSegment } from '@/model/records';
import { frozen } from '@/testing/notes';
import { addPoint, addStroke, eraseAt, NO_STROKE, pointAt, strokePath } from './strokes';

const empty: SketchSegment = frozen({ id: 's', type: 'sketch', aspect: 0.6, strokes: [] });
const drawn = (...points: number[]) => addStroke(empty, 'red', points);

it('draws a dot, and a line through the middles between its points', () => {
  expect(strokePath([1000, 600], 0.5)).toBe('M500.0 300.0h.1');
  expect(strokePath([0, 0, 10, 0, 10, 10], 1)).toBe('M0.0 0.0Q0.0 0.0 5.0 0.0Q10.0 0.0 10.0 5.0');
});

it('draws a long line in connected pieces', () => {
  let stroke = NO_STROKE;
  for (let x = 0; x < 200; x += 1) stroke = addPoint(stroke, [x, (x * x) % 90], 1);
  const { points, pieces } = stroke;
  expect(pieces.length).toBeGreaterThan(2);
  const curves = (path: string) => path.slice(path.indexOf('Q'));
  expect(pieces.map(curves).join('')).toBe(curves(strokePath(points, 1)));
  const ends = pieces.map((piece) => piece.split(' ').slice(-2).join(' '));
  const starts = pieces.slice(1).map((piece) => piece.slice(1, piece.indexOf('Q')));
  starts.forEach((start, index) => {
    expect(ends[index]).toMatch(new RegExp(`${start}$`));
  });
});

it('keeps a stroke that leaves the paper on its edge', () => {
  expect(pointAt(-20, 500, 0.35, 0.6)).toEqual([0, 600]);
  expect(pointAt(400, -1, 0.35, 0.6)).toEqual([1000, 0]);
});

it('erases only strokes that have a point near the finger', () => {
  const line = drawn(0, 0.4, 1000, 0);
  expect(line.strokes).toEqual([{ ink: 'red', width: 3, points: [0, 0, 1000, 0] }]);
  expect(eraseAt(line, [500, 0])).toBe(line);
  expect(eraseAt(line, [24, 0])).toBe(line);
  expect(eraseAt(line, [980, 10]).strokes).toEqual([]);
});
