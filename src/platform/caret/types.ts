/** The position of the caret, from the top of its text field. */
export type Caret = { readonly top: number; readonly bottom: number };

/** Calls `onMove` whenever the caret moves, while the view is mounted. */
export type UseCaret = (onMove: (caret: Caret) => void) => void;
