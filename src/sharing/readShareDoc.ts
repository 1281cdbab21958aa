import {
  isId,
  isNumber,
  isPlainRecord,
  isText,
  listOf,
  validBlockStrict,
  validPageStrict,
} from '@/model/exchange/checkRecords';
import type { Millis } from '@/model/records';
import {
  MOST_EDITS,
  SHARE_FORMAT,
  type ShareDoc,
  type SharedNote,
  sharedNote,
  sharedPage,
} from './shareDoc';
import type { Shareable } from './shareInfo';

/** No note is nested half as deep. What is too deep can't be compared or saved, and stops all else with it. */
const DEEPEST = 30;

const isShallow = (value: unknown, levels = DEEPEST): boolean =>
  typeof value !== 'object' ||
  value === null ||
  (levels > 0 && Object.values(value).every((part) => isShallow(part, levels - 1)));

/**
 * A document from the server, where anybody who may write there can have left anything. Only what is shared
 * gets in, and only for the note or page that the server itself names: no member can change that. "newer" when
 * a later version of the application wrote it, null when it can't be used.
 */
export function readShareDoc(
  value: unknown,
  { kind, localId }: Shareable,
): ShareDoc | 'newer' | null {
  if (!isPlainRecord(value) || !isNumber(value.format) || value.format < 1) return null;
  if (value.format > SHARE_FORMAT) return 'newer';
  if (value.kind !== kind || !isShallow(value)) return null;
  const form = {
    format: value.format,
    ...(isNumber(value.since) && { since: value.since }),
    ...(areTexts(value.edits) && { edits: value.edits as readonly string[] }),
  };
  if (kind === 'note') {
    const block = readNote(value.block);
    return block && block.id === localId ? { ...form, kind, block } : null;
  }
  const { page, blocks, removed, removedBy } = value;
  if (!isPlainRecord(page) || !isNumber(page.updatedAt) || !Array.isArray(blocks)) return null;
  if (!validPageStrict({ ...page, shared: undefined }) || page.id !== localId) return null;
  const notes = blocks.flatMap((block) => readNote(block) ?? []);
  const ids = new Set(notes.map((note) => note.id));
  if (notes.length < blocks.length || ids.size < notes.length) return null;
  return {
    ...{ ...form, kind, page: sharedPage(page as never), blocks: notes },
    removed: readEntries(removed, isNumber) as Readonly<Record<string, Millis>>,
    removedBy: readEntries(removedBy, isText) as Readonly<Record<string, string>>,
  };
}

const areTexts = listOf(isText, MOST_EDITS);

function readNote(value: unknown): SharedNote | null {
  if (!isPlainRecord(value) || !isNumber(value.updatedAt)) return null;
  const note: unknown = { ...value, saved: false, shared: undefined };
  return validBlockStrict(note) ? sharedNote(note) : null;
}

const readEntries = (value: unknown, isRight: (entry: unknown) => boolean) =>
  Object.fromEntries(
    Object.entries(isPlainRecord(value) ? value : {}).filter(
      ([id, entry]) => isId(id) && isRight(entry),
    ),
  );
