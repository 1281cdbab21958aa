import { blocksForDay } from '@/model/notes/noteOperations';
import { writtenItems } from '@/model/notes/writtenItems';
import type { Block, Millis, NoteData } from '@/model/records';
import { howMany } from '@/model/text/howMany';
import { visibleText } from '@/model/text/inlineMarks';
import { dayKeyFor } from '@/model/time/dayKey';

/** What today's check-in says, and the note that it opens. */
export type CheckIn = {
  readonly at: Millis;
  readonly blockId: string;
  /** '4 things' */
  readonly count: string;
  /** 'Shopping and 1 more list' */
  readonly list: string;
};

/** Today's check-in at a time such as '18:00'. Null once it has passed, and when nothing is open. */
export function checkInFor(
  data: NoteData,
  now: Date,
  enabled: boolean,
  time: string,
): CheckIn | null {
  const at = enabled ? momentToday(time, now) : null;
  if (!at || at <= now) return null;
  const lists = blocksForDay(data, dayKeyFor(now))
    .filter((block) => !block.pageId && !block.pinned && !block.movedTo)
    .map((block) => ({ block, open: writtenItems(block).filter((item) => !item.done).length }))
    .filter(({ open }) => open > 0);
  const [first] = lists;
  if (!first) return null;
  const count = lists.reduce((sum, { open }) => sum + open, 0);
  const others = lists.length - 1;
  const more = others > 0 ? ` and ${howMany(others, 'more list')}` : '';
  return {
    at: at.getTime(),
    blockId: first.block.id,
    count: howMany(count, 'thing'),
    list: listTitle(first.block) + more,
  };
}

const listTitle = ({ title }: Block) => visibleText(title).trim() || 'your list';

const TIME_RE = /^(\d{1,2}):(\d{1,2})$/;

/** Null for what no clock shows, such as '25:99': as a date it would be tomorrow. */
function momentToday(time: string, now: Date): Date | null {
  const [, hours, minutes] = (TIME_RE.exec(time) ?? []).map(Number);
  if (hours === undefined || minutes === undefined || hours > 23 || minutes > 59) return null;
  return new Date(now.getFullYear(), now.getMonth(), now.getDate(), hours, minutes);
}
