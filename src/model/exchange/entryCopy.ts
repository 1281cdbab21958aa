import { importId } from '@/model/importId';
import { isListKind } from '@/model/kinds';
import type { Segment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { canonicalText } from './canonicalText';
import { isPlainRecord, isText } from './checkRecords';

type Entry = { readonly id: string };

export const textOf = (entry: unknown): string =>
  isPlainRecord(entry) && isText(entry.text) ? entry.text : '';

/** All that has an id, in reading order: segments, and the rows in them. */
export function entriesIn(value: unknown): readonly Entry[] {
  if (Array.isArray(value)) return value.flatMap(entriesIn);
  if (!isPlainRecord(value)) return [];
  const inside = Object.values(value).flatMap(entriesIn);
  return isText(value.id) ? [value as Entry, ...inside] : inside;
}

/** Lists become each other without losing anything. */
export function kindOf(entry: unknown): unknown {
  const type = isPlainRecord(entry) && entry.type;
  return isListKind(type as Segment['type']) ? 'list' : type;
}

// Of a segment or row that two sides made different things of, one version moves into another of its own.
// Its id comes from the old one and the content: so every device finds the same, and none has it twice. How
// words look doesn't count, for names and days become bold by themselves when somebody leaves a note.

export const copyId = (entry: Entry, id = entry.id): string =>
  importId(`${id} ${visibleText(textOf(entry)) || canonicalText(entry)}`);

/** The other version may have the same rows, so those get ids of their own, too. */
export function copyOf<T extends Entry>(entry: T): T {
  const rename = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(rename);
    if (!isPlainRecord(value)) return value;
    const renamed = Object.entries(value).map(([name, part]) => [name, rename(part)]);
    return {
      ...Object.fromEntries(renamed),
      ...(isText(value.id) && { id: copyId(entry, value.id) }),
    };
  };
  return rename(entry) as T;
}
