import { dayHasContent } from './noteOperations';
import { own } from './own';
import type { Block, DayKey, NoteData } from './records';

const newestFirst = (a: Block, b: Block) =>
  a.dayKey === b.dayKey ? b.createdAt - a.createdAt : a.dayKey < b.dayKey ? 1 : -1;

/** The Saved list, newest day first. What stands on a locked page stays behind its lock. */
export function savedBlocks(data: NoteData): Block[] {
  const isOpen = ({ pageId }: Block) => !pageId || !own(data.pages, pageId)?.locked;
  return Object.values(data.blocks)
    .filter((block) => block.saved && isOpen(block))
    .sort(newestFirst);
}

const isOffPages = (block: Block) => !block.pageId && !block.movedTo;
const isFromOthers = (block: Block) => block.shared?.mine === false;
const oldestFirst = (a: Block, b: Block) => a.createdAt - b.createdAt;

/** The notes above Today's own, from any day: first what others share with the user, then the pinned. */
export function topOfTodayIds(data: NoteData): string[] {
  const blocks = Object.values(data.blocks).filter(isOffPages).sort(oldestFirst);
  const pinned = blocks.filter((block) => block.pinned && !isFromOthers(block));
  return [...blocks.filter(isFromOthers), ...pinned].map((block) => block.id);
}

export function pinnedBlockIds(data: NoteData): string[] {
  return Object.values(data.blocks)
    .filter((block) => block.pinned && isOffPages(block))
    .sort(oldestFirst)
    .map((block) => block.id);
}

/** The days on which something is written, newest first. */
export function daysWithContent(data: NoteData): DayKey[] {
  return Object.keys(data.days)
    .filter((dayKey) => dayHasContent(data, dayKey))
    .sort()
    .reverse();
}
