/** Two edges in the window, counted from its top. */
export type Edges = { readonly top: number; readonly bottom: number };

/** Heights: the header of a screen, and the space between the caret and what covers the window. */
const HEADER_HEIGHT = 76;
const AIR = 16;

type Covered = {
  readonly windowHeight: number;
  /** The space the system keeps for itself. */
  readonly insets: Edges;
  /** What the keyboard, or what stands in its place, covers. */
  readonly keyboard: number;
  readonly accessory: number;
  /** How far a toast reaches up from the bottom of the window. */
  readonly toast: number;
};

/** With less room than this above the keyboard, headers and the bar would take it all. */
const LEAST_ROOM = 260;

export const isCramped = (windowHeight: number, keyboard: number): boolean =>
  keyboard > 0 && windowHeight - keyboard < LEAST_ROOM;

/** The part of the window that nothing lies over while a note is written. */
export function caretBand(covered: Covered): Edges {
  const { windowHeight, insets, keyboard, accessory, toast } = covered;
  const below = Math.max((keyboard || insets.bottom) + accessory, toast);
  return {
    top: insets.top + (isCramped(windowHeight, keyboard) ? AIR : HEADER_HEIGHT),
    bottom: windowHeight - below - AIR,
  };
}

/** How far to scroll so that nothing covers the caret: down when positive. */
export function scrollForCaret(caret: Edges, band: Edges, margin = 12): number {
  if (caret.bottom + margin > band.bottom) return caret.bottom + margin - band.bottom;
  return caret.top < band.top ? caret.top - band.top : 0;
}

/** How far down to scroll so that nothing covers the end of something. */
export const scrollForEnd = ({ bottom }: Edges, band: Edges): number =>
  Math.max(0, bottom - band.bottom);

/**
 * How far to scroll so that a whole field stands in the band. Null when it is taller than the band:
 * then `scrollForCaret` decides.
 */
export function scrollForField(field: Edges, band: Edges): number | null {
  if (field.bottom - field.top > band.bottom - band.top) return null;
  if (field.bottom > band.bottom) return field.bottom - band.bottom;
  return field.top < band.top ? field.top - band.top : 0;
}
