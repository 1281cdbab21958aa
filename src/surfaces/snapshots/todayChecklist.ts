import { DEFAULT_TEXT_TITLE } from '@/model/kinds';
import { own } from '@/model/own';
import type { OpenNotes } from '@/model/pages/openNotes';
import type { Block, DayKey, NoteData, Segment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import type { ChecklistSnapshot, ChecklistSnapshotItem } from './records';

/** The most items that a widget shows, however large it is. */
export const WIDGET_MAX_ITEMS = 12;
/** A longer title would leave no room beside it, so "Today" is shown instead. */
const LONGEST_TITLE = 28;

type DayList = { readonly title: string; readonly items: readonly ChecklistSnapshotItem[] };

const listsOnDay = ({ blocks, days }: NoteData, day: DayKey): readonly DayList[] =>
  (own(days, day) ?? []).flatMap((id) => {
    const block = own(blocks, id);
    return block
      ? block.segments.flatMap((segment, index) =>
          listInSegment(block, segment, block.segments[index - 1]),
        )
      : [];
  });

function listInSegment(block: Block, segment: Segment, before?: Segment): readonly DayList[] {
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
  return items.length > 0 ? [{ title: listTitle(block, before), items }] : [];
}

/** The title of the list's note, or else the text above the list, such as 'Shopping:'. */
function listTitle({ title }: Block, before?: Segment): string {
  const noteTitle = title.trim();
  if (noteTitle !== '' && noteTitle !== DEFAULT_TEXT_TITLE) return visibleText(noteTitle);
  return before?.type === 'text' ? visibleText(before.text).replace(/:\s*$/, '').trim() : '';
}

/** The items of a day's checklists, open ones first. If there is only one list, the snapshot has its title. */
export function todayChecklist(data: OpenNotes, day: DayKey): ChecklistSnapshot {
  const lists = listsOnDay(data, day);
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
