import type { Block } from '@/model/records';

/** A position in the window. */
export type Place = { readonly x: number; readonly y: number };

/** The user's actions as events, each with its arguments. */
type Happenings = {
  /** The user ticked an item of a checklist: in its note, on a widget or in a notification. */
  ticked: readonly [note: Block, before: Block];
  /** That tick completed the note's checklist. */
  listFinished: readonly [note: Block];
  editBegun: readonly [blockId: string];
  /** Comes after the note was tidied, or removed because it was empty. */
  editEnded: readonly [blockId: string];
  /** A new user has seen the introduction, or skipped it. */
  introduced: readonly [];
  /** The user tapped "Undo" in a toast. */
  undone: readonly [what: 'deletion' | 'smartFormat'];
  /** The user pulls a list this many points beyond its top; 0 when it is back there. */
  pulled: readonly [distance: number];
  /** The pull ended: the user lifted the finger, or another gesture took over. */
  letGo: readonly [distance: number];
  /** The user tapped the squiggle after the application's name. */
  squiggleTapped: readonly [];
  screenOpened: readonly [path: string];
  /** The user comes back on a later day. Comes after a note that they had left open was closed. */
  cameNextDay: readonly [];
  /** A finger or the mouse was pressed anywhere. The place is unknown if a key did the same. */
  touched: readonly [place?: Place];
  /** Printing of the current screen begins (true) or is done (false). */
  printed: readonly [isPrinting: boolean];
};

type Listener<Name extends keyof Happenings> = (...about: Happenings[Name]) => void;

const listeners: { [Name in keyof Happenings]: Set<Listener<Name>> } = {
  ticked: new Set(),
  listFinished: new Set(),
  editBegun: new Set(),
  editEnded: new Set(),
  introduced: new Set(),
  undone: new Set(),
  pulled: new Set(),
  letGo: new Set(),
  squiggleTapped: new Set(),
  screenOpened: new Set(),
  cameNextDay: new Set(),
  touched: new Set(),
  printed: new Set(),
};

/** Emits an event. Call it where the user's action is handled, not where its effects are shown. */
export function tellOf<Name extends keyof Happenings>(name: Name, ...about: Happenings[Name]) {
  for (const listener of listeners[name]) listener(...about);
}

/**
 * Calls the listener at each event, until the returned function is called.
 *
 *     const stop = hearOf('listFinished', ({ title }) => cheer(title));
 */
export function hearOf<Name extends keyof Happenings>(
  name: Name,
  listener: Listener<Name>,
): () => void {
  listeners[name].add(listener);
  return () => {
    listeners[name].delete(listener);
  };
}
