import { DEFAULT_TEXT_TITLE } from '@/model/kinds';
import { writtenItems } from '@/model/notes/writtenItems';
import { own } from '@/model/own';
import type { Block, DayKey, Millis, NoteData, Schedule } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { dayKeyFor } from '@/model/time/dayKey';

export type LiveItem = { readonly id: string; readonly text: string; readonly done: boolean };

/** What the lock screen shows of a note. */
export type LiveChecklistState = {
  readonly title: string;
  readonly items: readonly LiveItem[];
};

/** Null for a note without any item on a checklist. */
export function liveChecklistState(block: Block): LiveChecklistState | null {
  const items = writtenItems(block).map(({ id, text, done = false }) => ({
    id,
    text: visibleText(text).trim(),
    done,
  }));
  if (items.length === 0) return null;
  const title = visibleText(block.title).trim();
  const isNamed = title !== '' && title !== DEFAULT_TEXT_TITLE;
  return { title: isNamed ? title : 'Checklist', items };
}

export function liveEndsAt(now: Millis): Millis {
  const day = new Date(now);
  return new Date(day.getFullYear(), day.getMonth(), day.getDate() + 1).getTime();
}

export const canFollow = (block: Block, now: Millis): boolean =>
  writtenItems(block).length > 0 &&
  Boolean(block.pageId || block.pinned || block.dayKey === dayKeyFor(now));

/** The ids of the day's copies of repeating notes whose copies always go on the lock screen. */
export function copiesToFollow(
  { blocks, days }: NoteData,
  schedules: readonly Schedule[],
  dayKey: DayKey,
  now: Millis,
): readonly string[] {
  const followed = new Set(schedules.filter(({ lockScreen }) => lockScreen).map(({ id }) => id));
  if (followed.size === 0) return [];
  return (own(days, dayKey) ?? []).filter((id) => {
    const block = own(blocks, id);
    return block?.scheduleId && followed.has(block.scheduleId) && canFollow(block, now);
  });
}

/** Titles of lists that people look at on the way: "Groceries", "Packing", "Christmas presents". */
const ERRAND_WORDS =
  /\b(?:shop(?:ping)?|grocer(?:y|ies)|supermarket|market|errands?|to ?buy|buy|pick ?ups?|pack(?:ing)?|trip|holiday|camping|gym|workout|ingredients|chores|cleaning|party|presents|gifts|christmas|moving|move)\b/i;

type Offers = {
  readonly dismissed: readonly string[];
  readonly off: boolean;
  readonly followingAny: boolean;
};

/** Whether to offer the lock screen for a list: it sounds like an errand, or is long and already begun. */
export function suggestLockScreen(block: Block, now: Millis, offers: Offers): boolean {
  const { dismissed, off, followingAny } = offers;
  if (off || followingAny || dismissed.includes(block.id) || block.movedTo) return false;
  const items = canFollow(block, now) ? writtenItems(block) : [];
  const open = items.filter(({ done }) => !done).length;
  if (open < 2) return false;
  if (ERRAND_WORDS.test(visibleText(block.title))) return open >= 3;
  return items.length >= 5 && open < items.length;
}

/** '2 of 5 done' */
export function followProgress(block: Block): string {
  const items = writtenItems(block);
  return items.length > 0
    ? `${items.filter(({ done }) => done).length} of ${items.length} done`
    : '';
}
