import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

/** The position and size of a line, relative to the top left corner of the text. */
export type TextLine = {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
};

export type TextLinesProps = {
  /** The same text that is measured. Both must be in a view that is as wide as the text may be. */
  children: ReactNode;
  style: StyleProp<TextStyle>;
  onLines(lines: readonly TextLine[]): void;
};
