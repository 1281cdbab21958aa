import { recordsWhere } from '@/model/layeredMap';
import { own } from '@/model/own';
import { lockedPageOf } from '@/model/pages/lockedPageOf';
import type { Block, DayKey, NoteData } from '@/model/records';
import { stableList } from '@/model/stableList';
import { blockIsEmpty } from './emptiness';

const isOffPages = (block: Block) => !block.pageId && !block.movedTo;
const isFromOthers = (block: Block) => block.shared?.mine === false;

/** Whether the note stands above Today's own notes, whatever its day. */
export const standsOnToday = (block: Block): boolean =>
  (Boolean(block.pinned) || isFromOthers(block)) && isOffPages(block);

const findSaved = recordsWhere((block: Block) => block.saved);
const findOnToday = recordsWhere(standsOnToday);

const compare = <T>(a: T, b: T) => (a === b ? 0 : a < b ? -1 : 1);

const idsOldestFirst = (blocks: readonly Block[]) =>
  blocks
    .toSorted((a, b) => a.createdAt - b.createdAt || compare(a.id, b.id))
    .map((block) => block.id);

/** The Saved list, newest day first. What stands on a locked page stays behind its lock. */
export const savedBlocks = stableList((data: NoteData) =>
  findSaved(data.blocks)
    .filter(({ id }) => lockedPageOf(data, { blockId: id }) === null)
    .sort(
      (a, b) => compare(b.dayKey, a.dayKey) || b.createdAt - a.createdAt || compare(a.id, b.id),
    ),
);

/**
 * The notes above Today's own, from any day: first what others share with the user, then the pinned. A repeating note's
 * copy for a later day isn't among them, because today has its own. It exists already after a flight over the date line,
 * or if another device is where that day has begun.
 */
export const topOfTodayIds = stableList(({ blocks }: NoteData, today: DayKey) => {
  const shown = findOnToday(blocks).filter(
    ({ scheduleId, dayKey }) => scheduleId === undefined || dayKey <= today,
  );
  return [
    ...idsOldestFirst(shown.filter(isFromOthers)),
    ...idsOldestFirst(shown.filter((block) => !isFromOthers(block))),
  ];
});

export const pinnedBlockIds = stableList(({ blocks }: NoteData) =>
  idsOldestFirst(findOnToday(blocks).filter(({ pinned }) => pinned)),
);

export function dayHasContent({ blocks, days }: NoteData, dayKey: DayKey): boolean {
  return (own(days, dayKey) ?? []).some((id) => {
    const block = own(blocks, id);
    return block !== undefined && !blockIsEmpty(block);
  });
}

const findEmpty = recordsWhere(blockIsEmpty);
const findWrittenDays = stableList((data: NoteData) =>
  Object.keys(data.days)
    .filter((dayKey) => dayHasContent(data, dayKey))
    .sort()
    .reverse(),
);

/** The cached result of `daysWithContent`, and what it was computed from. */
let written:
  | {
      readonly days: NoteData['days'];
      readonly empty: readonly Block[];
      readonly dayKeys: readonly DayKey[];
    }
  | undefined;

/**
 * The days on which something is written, newest first. Typing in a written note changes none of them,
 * so they are computed again only when a day lists other notes or other notes are empty.
 */
export function daysWithContent(data: NoteData): readonly DayKey[] {
  const { days } = data;
  const empty = findEmpty(data.blocks);
  if (written?.days !== days || written.empty !== empty) {
    written = { days, empty, dayKeys: findWrittenDays(data) };
  }
  return written.dayKeys;
}
