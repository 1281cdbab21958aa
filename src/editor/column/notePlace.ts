/** The actions on notes in a list, which differ between days and pages. */
export type NotePlace = {
  /** Moves a note to where another one stands. */
  moveOnto(id: string, target: string): void;
  /** Returns what moves a note past the one above (-1) or below it, or null when there is none. */
  moveBy(id: string, step: -1 | 1): (() => void) | null;
  /** Puts a new note below another one. */
  addBelow(id: string): void;
};
