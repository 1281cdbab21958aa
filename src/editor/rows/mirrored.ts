import type { TextStyle, ViewStyle } from 'react-native';
import { type Sided, startsAtRight } from './rowSides';

const PAIRS = [
  ['left', 'right'],
  ['marginLeft', 'marginRight'],
  ['paddingLeft', 'paddingRight'],
  ['borderLeftWidth', 'borderRightWidth'],
  ['row', 'row-reverse'],
  ['flex-start', 'flex-end'],
] as const;

const OTHER = new Map<unknown, string>(
  PAIRS.flatMap(([one, other]) => [
    [one, other],
    [other, one],
  ]),
);

/** Styles whose values name a side. */
const TELLS_SIDE = new Set(['textAlign', 'flexDirection', 'alignSelf']);

const mirrors = new WeakMap<object, object>();

/**
 * The style of a part of a row as it is, or with left and right exchanged where the row starts at the
 * right. The screen around the row stays as it is.
 */
export function mirrored<S extends ViewStyle | TextStyle>(style: S, row: Sided): S {
  if (!startsAtRight(row)) return style;
  const mirror = mirrors.get(style) ?? mirrorOf(style);
  mirrors.set(style, mirror);
  return mirror as S;
}

const mirrorOf = (style: object) =>
  Object.fromEntries(
    Object.entries(style).map(([name, value]) => [
      OTHER.get(name) ?? name,
      (TELLS_SIDE.has(name) && OTHER.get(value)) || value,
    ]),
  );
