import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

/** A line of text as it was laid out, measured from the corner of the text. */
export type TextLine = {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
};

export type TextLinesProps = {
  /** The text once more, which stands beside this and fills the width of what holds both. */
  children: ReactNode;
  style: StyleProp<TextStyle>;
  onLines(lines: readonly TextLine[]): void;
};
