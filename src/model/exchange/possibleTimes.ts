import { type Entries, entryOf, whereTheyDiffer, withChanges } from '@/model/layeredMap';
import type { Block, Millis, NoteData, Page } from '@/model/records';
import type { Tombstones } from '@/model/settings';

/** Clocks that are right differ by minutes at most. */
const WRONG_MS: Millis = 24 * 60 * 60_000;

/**
 * The notes without times that are days ahead. They come from a clock that was wrong, and would keep a page on
 * top of all others until then. Whatever changes is set right, with all else on its page.
 */
export function withPossibleTimes(
  before: NoteData,
  after: NoteData,
  deleted: Tombstones,
  now: Millis,
): NoteData {
  if (before === after) return after;
  const notes = Object.values(whereTheyDiffer(before.blocks, after.blocks)[1]);
  const pages = [
    ...Object.values(whereTheyDiffer(before.pages, after.pages)[1]),
    ...notes.flatMap(({ pageId }) => (pageId && entryOf(after.pages, pageId)) || []),
  ];
  const onPages = pages.flatMap((page) =>
    page.blockIds.flatMap((id) => entryOf(after.blocks, id) ?? []),
  );

  const setRight = <T extends Block | Page>(all: Entries<T>, some: readonly T[]): Entries<T> => {
    // What was deleted once and came back has to stay younger than its deletion.
    const wrong = some.filter(
      ({ id, updatedAt }) => updatedAt > now + WRONG_MS && !Object.hasOwn(deleted, id),
    );
    const right = wrong.map((record): [string, T] => [record.id, { ...record, updatedAt: now }]);
    return right.length > 0 ? withChanges(all, Object.fromEntries(right)) : all;
  };
  const right = {
    blocks: setRight(after.blocks, [...notes, ...onPages]),
    pages: setRight(after.pages, pages),
  };
  const isRight = right.blocks === after.blocks && right.pages === after.pages;
  return isRight ? after : { ...after, ...right };
}
