/** What the rows of one kind of list are called, and what an empty one asks for. */
export type RowWords = {
  readonly name: string;
  /** In the first row. */
  readonly first: string;
  /** In every other row. */
  readonly next: string;
};

export const askedBy = ({ first, next }: RowWords, index: number) => (index === 0 ? first : next);

/** Where a row stands, and what it is: all it knows of its note. */
export type RowPlace = {
  readonly blockId: string;
  readonly segId: string;
  readonly index: number;
};

/** Several lines pasted into a row become one. */
export const inOneLine = (text: string) => text.replaceAll('\n', ' ');
