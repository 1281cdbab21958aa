import { memo } from 'react';
import { Path } from 'react-native-svg';

/** A path with its fill and outline, or only with a line. */
export type Shape = readonly [d: string, fill: string | null, line?: string, width?: number];

const INK = '#1E1B2E';
const INK_WIDTH = 1.6;

/** A filled shape with the outline that all drawings of the game have. */
export const inked = (d: string, fill: string): Shape => [d, fill, INK, INK_WIDTH];
export const line = (d: string, colour: string = INK, width = INK_WIDTH): Shape => [
  d,
  null,
  colour,
  width,
];
/** An ellipse as a path. */
export const oval = (x: number, y: number, rx: number, ry = rx): string =>
  `M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0Z`;

type ShapesProps = { of: readonly Shape[] };

/** Draws shapes from back to front. Compares them by value, because most stay the same when the hero moves. */
export const Shapes = memo(
  ({ of }: ShapesProps) =>
    of.map(([d, fill, ink, width]) => (
      <Path
        key={`${d}${fill}${ink}`}
        d={d}
        fill={fill ?? 'none'}
        stroke={ink}
        strokeWidth={width}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    )),
  (before, now) =>
    before.of === now.of ||
    (before.of.length === now.of.length &&
      before.of.every((shape, at) => shape.every((part, nth) => part === now.of[at]?.[nth]))),
);
