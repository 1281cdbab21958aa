// Notes as JSON, for sync files and for the result of the last pass. That can be megabytes, of which hardly anything
// changes between two passes. So each note has a line of its own: its text is cached, and only lines that differ are
// parsed.

import { isPlainRecord } from '@/model/exchange/checkValues';
import { parseJson, parseRecord } from '@/model/exchange/parseJson';
import { readBlock, readPage } from '@/model/exchange/readRecords';
import { isSame } from '@/model/isSame';
import { entryOf, valuesOf, withChanges } from '@/model/layeredMap';
import { perRecord } from '@/model/perRecord';
import type { Block, NoteData } from '@/model/records';
import { inSlices } from '@/platform/nextTurn/pace';
import { keepReadable, placeNotes } from '../database/recoverNotes';
import { keepSame, keepsPlaces } from './keepSame';

const noteText = perRecord((block: Block) => JSON.stringify(block));
const entryText = perRecord((block: Block) => `${JSON.stringify(block.id)}:${noteText(block)}`);

/** Pause after so many notes: thousands would block the screen for longer than a frame. */
const AT_ONCE = 100;

/** The JSON of a map, with a line for each entry: only lines that have changed are uploaded. */
export const textInLines = (entries: Readonly<Record<string, unknown>>): string =>
  `{\n${Object.entries(entries)
    .map(([key, value]) => `${JSON.stringify(key)}:${JSON.stringify(value)}`)
    .join(',\n')}\n}`;

export async function writeNotes({ blocks, days, pages }: NoteData): Promise<string> {
  const pace = inSlices(() => {});
  let text = '';
  for (const [index, block] of valuesOf(blocks).entries()) {
    text += (index > 0 ? ',\n' : '') + entryText(block);
    if (index % AT_ONCE === 0) await pace(0);
  }
  const others = `"days":${textInLines(days)},"pages":${textInLines(pages)}`;
  return `{"blocks":{\n${text}\n},${others}}`;
}

/** A parsed file: its notes, and all other members as they are. */
export type NotesFile = {
  readonly members: Readonly<Record<string, unknown>>;
  /** Null when any note or page is damaged. */
  readonly notes: NoteData | null;
};

/**
 * Parses a file whose notes are at the top level or in its member `data`. Notes that equal those in `here` keep their
 * identity, so comparing the two only visits the ones that differ.
 */
export async function readNotes(text: string, here: NoteData): Promise<NotesFile | null> {
  const found = await readBlocks(text, here.blocks);
  const members = parseRecord(found ? found.others : text);
  if (!members) return null;
  const data = isPlainRecord(members.data) ? members.data : members;
  const blocks = found ? found.blocks : allReadable(data.blocks, readBlock);
  const pages = allReadable(data.pages ?? {}, readPage);
  if (!blocks || !pages || !isPlainRecord(data.days)) return { members, notes: null };
  const notes = keepSame(here, { blocks, pages, days: data.days as NoteData['days'] });
  return {
    members,
    notes: keepsPlaces(here, notes) ? notes : placeNotes(blocks, notes.days, pages),
  };
}

function allReadable<T extends { readonly id: string }>(
  entries: unknown,
  read: (value: unknown) => T | undefined,
): Readonly<Record<string, T>> | null {
  if (!isPlainRecord(entries)) return null;
  const { found, unreadable } = keepReadable(entries, read);
  return unreadable.length > 0 ? null : found;
}

/**
 * Parses notes line by line, as `writeNotes` writes them, and returns the remaining text. Null for any other format and
 * for damaged notes: the caller then parses the whole text.
 */
async function readBlocks(text: string, here: NoteData['blocks']) {
  const begin = text.indexOf('\n') + 1;
  if (begin === 0) return null;
  const pace = inSlices(() => {});
  const ids: string[] = [];
  const changes: [string, Block | undefined][] = [];
  let at = begin;
  for (; text[at] === '"'; at = text.indexOf('\n', at) + 1) {
    const id = text.slice(at + 1, text.indexOf('":', at));
    ids.push(id);
    at += id.length + '"":'.length;
    const ours = entryOf(here, id);
    const known = ours ? noteText(ours) : '';
    if (ours && text.slice(at, at + known.length) === known) at += known.length;
    else {
      const note = readBlock(parseJson(text.slice(at, text.indexOf('\n', at)).replace(/,$/, '')));
      if (note?.id !== id) return null;
      if (!isSame(ours, note)) changes.push([id, note]);
    }
    if (ids.length % AT_ONCE === 0) await pace(0);
  }
  const known = valuesOf(here);
  if (known.length !== ids.length || changes.length > 0) {
    const found = new Set(ids);
    for (const { id } of known) if (!found.has(id)) changes.push([id, undefined]);
  }
  const isUntouched = changes.length === 0;
  return {
    blocks: isUntouched ? here : withChanges(here, Object.fromEntries(changes)),
    others: text.slice(0, begin) + text.slice(at),
  };
}
