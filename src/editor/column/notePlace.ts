/** What can be done with notes where they stand under each other: on a day, or on a page. */
export type NotePlace = {
  /** Moves a note to where another one stands. */
  moveOnto(id: string, target: string): void;
  /** What moves a note past the one above (-1) or below it, if there is one. */
  moveBy(id: string, step: -1 | 1): (() => void) | null;
  /** Puts a new note below another one. */
  addBelow(id: string): void;
};
