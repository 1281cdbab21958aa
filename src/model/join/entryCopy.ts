import { canonicalText } from '@/model/exchange/canonicalText';
import { isPlainRecord, isText } from '@/model/exchange/checkRecords';
import { importId } from '@/model/importId';
import { isListKind } from '@/model/kinds';
import type { Segment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';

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

const copyAsMade = (entry: Entry, id: string): string => {
  const said = visibleText(textOf(entry)) || canonicalText(entry);
  // A copy of a copy is one of the same thing.
  const [origin = ''] = id.split('--');
  return `${origin.slice(0, 40)}--${importId(said)}`;
};

export function copyId(entry: Entry, id = entry.id): string {
  const copy = copyAsMade(entry, id);
  return copy === id ? `${copy}-` : copy;
}

/** Whether nobody has written on in the copy since it was made. */
export const isCopyAsMade = (entry: Entry): boolean =>
  entry.id.startsWith(copyAsMade(entry, entry.id));

/** Whether it was made of the other one, or has come to say the same. */
export const isCopyOf = (copy: Entry, entry: Entry): boolean =>
  copy.id === copyId(entry) ||
  (copy.id !== entry.id && copyAsMade(copy, copy.id) === copyAsMade(entry, entry.id));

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

/**
 * The id of what Smart Format makes of a text: a segment is told by its kind, and a row by its words. So two
 * devices that leave one note make the same of it.
 */
export function madeId(textId: string, what: string, taken = new Set<string>()): string {
  const id = importId(`${textId} makes ${what}`);
  if (taken.has(id)) return madeId(id, what, taken);
  taken.add(id);
  return id;
}
