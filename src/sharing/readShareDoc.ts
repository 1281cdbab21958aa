import { isId, isListOf, isNumber, isPlainRecord, isText } from '@/model/exchange/checkValues';
import { readBlock, readPage } from '@/model/exchange/readRecords';
import type { Millis, Segment } from '@/model/records';
import {
  MOST_EDITS,
  SHARE_FORMAT,
  type ShareDoc,
  type SharedNote,
  sharedNote,
  sharedPage,
} from './shareDoc';
import type { Shareable } from './shareInfo';

/** Twice the depth of any real note. Comparing or saving a deeper one would overflow the stack. */
const DEEPEST = 30;

const isShallow = (value: unknown, levels = DEEPEST): boolean =>
  typeof value !== 'object' ||
  value === null ||
  (levels > 0 && Object.values(value).every((part) => isShallow(part, levels - 1)));

/**
 * Checks a document from the server. Any member can save anything there without the application, so only the shared
 * members of the expected note or page are accepted. "newer" if a later version of the application wrote it, null if it is
 * damaged.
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
  const { blocks, removed, removedBy } = value;
  const page = readPage(value.page);
  if (page?.id !== localId || !Array.isArray(blocks) || !isDistinct(page.blockIds)) return null;
  const notes = blocks.flatMap((block) => readNote(block) ?? []);
  if (notes.length < blocks.length || !isDistinct(notes.map((note) => note.id))) return null;
  return {
    ...form,
    kind,
    page: sharedPage(page),
    blocks: notes,
    removed: readEntries(removed, isNumber) as Readonly<Record<string, Millis>>,
    removedBy: readEntries(removedBy, isText) as Readonly<Record<string, string>>,
  };
}

const areTexts = isListOf(isText, MOST_EDITS);

function readNote(value: unknown): SharedNote | null {
  if (!isPlainRecord(value) || !isNumber(value.updatedAt)) return null;
  const note = readBlock({ ...value, saved: false });
  return note && isDistinct(idsIn(note.segments)) ? sharedNote(note) : null;
}

/** The ids of the segments and of everything in them that has one. */
function idsIn(segments: readonly Segment[]): string[] {
  return segments.flatMap((segment) => [segment, ...rowsIn(segment)].map(({ id }) => id));
}

function rowsIn(segment: Segment): readonly { readonly id: string }[] {
  if (segment.type === 'columns') return [...segment.left.items, ...segment.right.items];
  return 'items' in segment ? segment.items : [];
}

const isDistinct = (ids: readonly string[]): boolean => new Set(ids).size === ids.length;

const readEntries = (value: unknown, isRight: (entry: unknown) => boolean) =>
  Object.fromEntries(
    Object.entries(isPlainRecord(value) ? value : {}).filter(
      ([id, entry]) => isId(id) && isRight(entry),
    ),
  );
