import { create } from 'zustand';
import { lockedPageOf, type PageRef } from '@/model/pages/lockedPageOf';
import type { NoteData } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';

type PageUnlocks = {
  /** The locked pages that are open. */
  readonly ids: ReadonlySet<string>;
  /** The phone is asking its owner right now. */
  readonly asking: boolean;
  /** The last time the phone asked, the user didn't prove to be its owner. */
  readonly failed: boolean;
};

/** Which locked pages may be read at the moment. It is never saved. */
export const usePageUnlocks = create<PageUnlocks>(() => ({
  ids: new Set(),
  asking: false,
  failed: false,
}));

export function openLockedPage(pageId: string): void {
  usePageUnlocks.setState(({ ids }) => (ids.has(pageId) ? {} : { ids: new Set(ids).add(pageId) }));
}

export const closeLockedPage = (pageId: string): void =>
  keepOpen(({ ids }) => [...ids].filter((id) => id !== pageId));

export const closeLockedPages = (): void => keepOpen(() => []);

function keepOpen(choose: (unlocks: PageUnlocks) => readonly string[]): void {
  const unlocks = usePageUnlocks.getState();
  const ids = new Set(choose(unlocks));
  if (ids.size === unlocks.ids.size) return;
  usePageUnlocks.setState({ ids });
  // A toast may quote the page, or offer to undo a change on it.
  useUI.getState().clearToasts();
}

/** Opens a copy of a locked page if the original is open. */
export function carryUnlock(from: string, to: string): void {
  if (usePageUnlocks.getState().ids.has(from)) openLockedPage(to);
}

function canReadPage(data: NoteData, ref: PageRef, ids: ReadonlySet<string>): boolean {
  const locked = lockedPageOf(data, ref);
  return locked === null || ids.has(locked);
}

/** Whether a page, or a note on a page, may be read at this moment. */
export const canReadPageNow = (ref: PageRef): boolean =>
  canReadPage(useNotes.getState().data, ref, usePageUnlocks.getState().ids);

/** Whether a page may be read, as a hook that re-renders when that changes. */
export function usePageOpen(pageId: string): boolean {
  const isLocked = useNotes(({ data }) => lockedPageOf(data, { pageId }) !== null);
  const isOpen = usePageUnlocks(({ ids }) => ids.has(pageId));
  return !isLocked || isOpen;
}
