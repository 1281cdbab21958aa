import { isListSegment } from '../kinds';
import { mapChanged } from '../mapChanged';
import { newId } from '../newId';
import { makeTextSegment } from '../notes/makeBlock';
import { madeOnDay } from '../notes/writtenOn';
import type { Block, ListItem, ListKind, ListSegment, Segment, TextSegment } from '../records';
import { visibleText } from '../text/inlineMarks';
import { readMark } from '../text/listMarks';

export const LIST_KIND_LABELS: Readonly<Record<ListKind, string>> = {
  checklist: 'Checklist',
  bullets: 'Bullets',
  numbered: 'Numbered',
};

/**
 * Items with the same key count as duplicates. Blank items have none.
 *
 *     itemKey('  Oat   **milk**!') // 'oat milk'
 */
export const itemKey = (text: string): string =>
  visibleText(text)
    .toLowerCase()
    .replace(/\s+/g, ' ')
    .trim()
    .replace(/[.!,;]+$/, '')
    .trim();

type Note = Pick<Block, 'segments'>;

export const duplicateCount = (block: Note): number => removeDuplicates(block).removed;

/** Drops items that stand in the same list already. A tick on one of them counts for the one kept. */
export function removeDuplicates<N extends Note>(block: N): { block: N; removed: number } {
  let removed = 0;
  const segments = mapChanged(block.segments, (segment) => {
    if (!isListSegment(segment)) return segment;
    const items = withoutRepeats(segment);
    removed += segment.items.length - items.length;
    return items.length === segment.items.length ? segment : { ...segment, items };
  });
  return { block: removed === 0 ? block : { ...block, segments }, removed };
}

function withoutRepeats({ type, items }: ListSegment): readonly ListItem[] {
  const kept = new Map<string, ListItem>();
  for (const item of items) {
    // Blank items get a unique key, so that none of them counts as a duplicate.
    const key = itemKey(item.text) || `\n${item.id}`;
    const first = kept.get(key);
    if (!first) kept.set(key, item);
    else if (type === 'checklist' && item.done && !first.done)
      kept.set(key, { ...first, done: true });
  }
  return [...kept.values()];
}

/** Makes all lists of the note one kind. The ticks of a checklist stay, unseen, until it is a checklist again. */
export function convertLists<N extends Note>(block: N, kind: ListKind): N {
  const segments = mapChanged(block.segments, (segment) =>
    isListSegment(segment) && segment.type !== kind ? { ...segment, type: kind } : segment,
  );
  return segments === block.segments ? block : { ...block, segments };
}

export const listKindsIn = (block: Note): readonly ListKind[] => [
  ...new Set(block.segments.filter(isListSegment).map(({ type }) => type)),
];

/**
 * Turns the selected lines of a text into a checklist between the remaining text. Null for a single line. The offsets
 * are those of the raw text.
 */
export function linesToChecklist(
  segment: TextSegment,
  start: number,
  end: number,
): readonly Segment[] | null {
  const { text } = segment;
  const lineStart = start === 0 ? 0 : text.lastIndexOf('\n', start - 1) + 1;
  // A selection that ends right after a line break doesn't mean the line that follows.
  const last = end > start && text[end - 1] === '\n' ? end - 1 : end;
  const lineBreak = text.indexOf('\n', Math.max(last, lineStart));
  const lineEnd = lineBreak === -1 ? text.length : lineBreak;

  const lines = text
    .slice(lineStart, lineEnd)
    .split('\n')
    .map((line) => line.trim());
  const items = lines.filter(Boolean).map(itemFromLine);
  if (items.length < 2) return null;

  const before = text.slice(0, lineStart).replace(/\n+$/, '');
  const after = text.slice(lineEnd).replace(/^\n+/, '');
  const made: Segment[] = [
    { id: newId(), type: 'checklist', items },
    ...(after.trim() ? [makeTextSegment(after)] : []),
  ];
  return [
    ...(before.trim() ? [{ ...segment, text: before }] : []),
    ...madeOnDay(made, segment.writtenOn),
  ];
}

export function itemFromLine(line: string): ListItem {
  const mark = readMark(line.trim());
  return { id: newId(), text: mark?.text ?? line.trim(), done: mark?.done ?? false };
}
