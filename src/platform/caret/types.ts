/** Where the caret stands in the field being written in, counted from the field's own top. */
export type Caret = { readonly top: number; readonly bottom: number };

/** Tells every move of the caret while the view that uses it is on screen. */
export type UseCaret = (onMove: (caret: Caret) => void) => void;
