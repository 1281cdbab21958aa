import { DEFAULT_TEXT_TITLE } from '@/model/kinds';
import { own } from '@/model/own';
import type { OpenNotes } from '@/model/pages/openNotes';
import type { Block, DayKey, NoteData, Segment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import type { ChecklistSnapshot, ChecklistSnapshotItem } from './records';

/** How many items a widget may ever show. */
export const WIDGET_MAX_ITEMS = 12;
/** A longer title leaves no room for anything beside it. */
const LONGEST_TITLE = 28;

type DayList = { readonly title: string; readonly items: readonly ChecklistSnapshotItem[] };

const listsOf = ({ blocks, days }: NoteData, day: DayKey): readonly DayList[] =>
  (own(days, day) ?? []).flatMap((id) => {
    const block = own(blocks, id);
    return block
      ? block.segments.flatMap((segment, index) =>
          listIn(block, segment, block.segments[index - 1]),
        )
      : [];
  });

function listIn(block: Block, segment: Segment, before?: Segment): readonly DayList[] {
  if (segment.type !== 'checklist') return [];
  const items = segment.items
    .filter(({ text }) => text.trim() !== '')
    .map(({ id, text, done = false }) => ({
      id,
      blockId: block.id,
      segId: segment.id,
      text: visibleText(text).trim(),
      done,
    }));
  return items.length > 0 ? [{ title: titleOf(block, before), items }] : [];
}

/** That of its note, or else the line above it: 'Shopping:' */
function titleOf({ title }: Block, before?: Segment): string {
  const own = title.trim();
  if (own !== '' && own !== DEFAULT_TEXT_TITLE) return visibleText(own);
  return before?.type === 'text' ? visibleText(before.text).replace(/:\s*$/, '').trim() : '';
}

/** What is on a day's checklists, open items first. A day with one list is named after it. */
export function todayChecklist(data: OpenNotes, day: DayKey): ChecklistSnapshot {
  const lists = listsOf(data, day);
  const all = lists.flatMap(({ items }) => items);
  const open = all.filter(({ done }) => !done);
  const ticked = all.filter(({ done }) => done);
  const title = lists.length === 1 ? (lists[0]?.title ?? '') : '';
  return {
    day,
    title: title !== '' && title.length <= LONGEST_TITLE ? title : 'Today',
    items: [...open, ...ticked].slice(0, WIDGET_MAX_ITEMS),
    done: ticked.length,
    total: all.length,
  };
}
