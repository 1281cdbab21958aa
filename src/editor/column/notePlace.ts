/** What can be done with notes where they stand under each other: on a day, or on a page. */
export type NotePlace = {
  /** Moves a note to where another one stands. */
  moveOnto(id: string, target: string): void;
  /** Moves a note past the one above (-1) or below it. */
  moveBy(id: string, step: -1 | 1): void;
  /** Puts a new note below another one. */
  addBelow(id: string): void;
};
