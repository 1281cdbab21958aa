import { canonicalText } from '@/model/exchange/canonicalText';
import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import { importId } from '@/model/importId';
import { isListKind } from '@/model/kinds';
import type { Segment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';

type Entry = { readonly id: string };

export const textOf = (entry: unknown): string =>
  isPlainRecord(entry) && isText(entry.text) ? entry.text : '';

/** Everything with an id, in reading order: segments and the rows in them. */
export function entriesIn(value: unknown): readonly Entry[] {
  if (Array.isArray(value)) return value.flatMap(entriesIn);
  if (!isPlainRecord(value)) return [];
  const inside = Object.values(value).flatMap(entriesIn);
  return isText(value.id) ? [value as Entry, ...inside] : inside;
}

/** The type of a segment. All lists are one kind, since converting one into another loses nothing. */
export function kindOf(entry: unknown): unknown {
  const type = isPlainRecord(entry) && entry.type;
  return isListKind(type as Segment['type']) ? 'list' : type;
}

// When two concurrent versions of a segment or row can't be merged, one of them becomes a copy with a new id. That id
// is derived from the old id and the content, so every device that merges creates the same copy. Styles such as bold
// are ignored: Smart Format may have applied them on one device only.

/** The id of a copy, from the original's id and the text. */
const idFromText = (entry: Entry, id: string): string => {
  const said = visibleText(textOf(entry)) || canonicalText(entry);
  // A copy of a copy is derived from the original.
  const [origin = ''] = id.split('--');
  return `${origin.slice(0, 40)}--${importId(said)}`;
};

/** The id for a copy of this entry. `copyId` in `model/notes` is that of a repeating note's copy. */
export function conflictId(entry: Entry, id = entry.id): string {
  const copy = idFromText(entry, id);
  return copy === id ? `${copy}-` : copy;
}

/** Whether the entry with this id is such a copy. */
export const isConflictId = (id: string): boolean => id.includes('--');

/**
 * Finds the first of these copies that was made from an entry, or from the same original with the same text. Looks it up
 * by id, because both a list and its copies can have thousands of rows.
 */
export function copyFinder(copies: readonly Entry[]): (entry: Entry) => Entry | undefined {
  const byId = new Map<string, Entry>();
  for (const copy of copies) {
    for (const id of [copy.id, idFromText(copy, copy.id)]) {
      if (!byId.has(id)) byId.set(id, copy);
    }
  }
  return (entry) => byId.get(conflictId(entry)) ?? byId.get(idFromText(entry, entry.id));
}

/** Copies an entry. Its rows get new ids too, since the other version may contain the same rows. */
export function copyOf<T extends Entry>(entry: T): T {
  const rename = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(rename);
    if (!isPlainRecord(value)) return value;
    const renamed = Object.entries(value).map(([name, part]) => [name, rename(part)]);
    return {
      ...Object.fromEntries(renamed),
      ...(isText(value.id) && { id: conflictId(entry, value.id) }),
    };
  };
  return rename(entry) as T;
}

/**
 * The id of a segment or row that Smart Format creates from a text, derived from the text's id and from `what`: the
 * type of a segment, or the words of a row. Two devices that format the same text create the same ids.
 */
export function madeId(textId: string, what: string, taken = new Set<string>()): string {
  const id = importId(`${textId} makes ${what}`);
  if (taken.has(id)) return madeId(id, what, taken);
  taken.add(id);
  return id;
}
