import type { Block } from '@/model/records';

/** What a person does, and what those who listen need to know of it. */
type Happenings = {
  /** An item of a checklist: in its note, on a widget, in a notification. */
  ticked: readonly [note: Block, before: Block];
  /** That tick was the last one its note had left. */
  listFinished: readonly [note: Block];
  editBegun: readonly [blockId: string];
  /** The note is settled by then, and gone when nothing was written in it. */
  editEnded: readonly [blockId: string];
  /** Somebody new has seen the introduction, or skipped it. */
  introduced: readonly [];
  /** By the "Undo" of a toast. */
  undone: readonly [what: 'deletion' | 'smartFormat'];
  /** A finger pulls a list so many points beyond its top, and at 0 it is back there. */
  pulled: readonly [distance: number];
  /** The finger is gone, or something else took the list from it. */
  letGo: readonly [distance: number];
  /** The squiggle after the application's name. */
  squiggleTapped: readonly [];
  screenOpened: readonly [path: string];
  /** They left the application on an earlier day. A note they left open is dealt with by then. */
  cameNextDay: readonly [];
  /** A finger, or a mouse, came down anywhere. */
  touched: readonly [];
  /** The screen in front goes on paper, until it is told that it is done. */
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

/** Call it where a person does the thing, and not where its consequences show. */
export function tellOf<Name extends keyof Happenings>(name: Name, ...about: Happenings[Name]) {
  for (const listener of listeners[name]) listener(...about);
}

/**
 * Hears of what a person does, until the returned function is called.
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
