import { perRecord } from '@/model/perRecord';
import type { Row } from '@/model/records';
import { readsFromRight } from '@/model/text/readsFromRight';
import { FROM_RIGHT } from '../reading/sideOf';

/** What decides on which side a row starts. */
export type Sided = {
  readonly text: string;
  /** Has no words yet, and stands among rows that start at the right. */
  readonly joinsRight?: boolean;
};

/** A row starts at the side that its words are read from. */
export const startsAtRight = ({ text, joinsRight = false }: Sided) =>
  text ? readsFromRight(text) : joinsRight;

export const FROM_LEFT_SIDE: Sided = { text: '' };
const FROM_RIGHT_SIDE: Sided = { text: '', joinsRight: true };

/**
 * The side of something with several texts, such as a table: the first letter in them decides. It is one
 * of two constants, so that memoised rows don't re-render.
 */
export const sideOfTexts = (texts: readonly string[]): Sided =>
  readsFromRight(texts.join(' ')) ? FROM_RIGHT_SIDE : FROM_LEFT_SIDE;

/** The alignment of a row without words. Texts with words align themselves. */
export const emptySide = (row: Sided) => !row.text && startsAtRight(row) && FROM_RIGHT;

const joiningRight = perRecord(<R extends Row>(row: R): R => ({ ...row, joinsRight: true }));

/**
 * The rows with their sides: one without words starts where those around it do, first of all the
 * one above.
 */
export function withSides<R extends Row>(rows: readonly R[]): readonly R[] {
  if (rows.every(({ text }) => text)) return rows;
  let isRight = startsAtRight(rows.find(({ text }) => text) ?? { text: '' });
  return rows.map((row) => {
    if (row.text) isRight = readsFromRight(row.text);
    else if (isRight) return joiningRight(row) as R;
    return row;
  });
}
