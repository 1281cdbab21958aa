// The notes as JSON, for the cloud and for the next start. There can be megabytes of them, of which next
// to nothing changes from one time to the next: so the text of each note is kept, and read only where it
// differs.

import { isPlainRecord, validBlock, validPage } from '@/model/exchange/checkRecords';
import { isSame } from '@/model/isSame';
import { entryOf, recordsWhere, withChanges } from '@/model/layeredMap';
import { perRecord } from '@/model/perRecord';
import type { Block, NoteData } from '@/model/records';
import { inSlices } from '@/platform/nextTurn/pace';
import { parseJson, parseRecord } from '../parseJson';
import { keepValid, placeNotes } from '../recoverNotes';
import { keepSame, keepsPlaces } from './keepSame';

const noteText = perRecord((block: Block) => JSON.stringify(block));
const entryText = perRecord((block: Block) => `${JSON.stringify(block.id)}:${noteText(block)}`);

/** To join thousands of texts in one go would take longer than a frame. */
const AT_ONCE = 100;

const allOf = recordsWhere((_: Block) => true);

export async function writeNotes({ blocks, days, pages }: NoteData): Promise<string> {
  const pace = inSlices(() => {});
  const all = allOf(blocks);
  const pieces: string[] = [];
  for (let from = 0; from < all.length; from += AT_ONCE) {
    pieces.push(
      all
        .slice(from, from + AT_ONCE)
        .map(entryText)
        .join(),
    );
    await pace(0);
  }
  const others = `"days":${JSON.stringify(days)},"pages":${JSON.stringify(pages)}`;
  return `{"blocks":{${pieces.join()}},${others}}`;
}

/** What a text holds beside its notes, and these in their own shape. */
export type NotesFile = {
  readonly members: Readonly<Record<string, unknown>>;
  /** Null when any note or page is damaged: such notes are never half used. */
  readonly notes: NoteData | null;
};

/**
 * Reads a text with the notes in it, or in its member `data`. They come as changes of the notes that are
 * here, so that whoever compares them next has only those to look at.
 */
export async function readNotes(text: string, here: NoteData): Promise<NotesFile | null> {
  const found = await readBlocks(text, here.blocks);
  const members = parseRecord(found ? found.others : text);
  if (!members) return null;
  const data = isPlainRecord(members.data) ? members.data : members;
  const blocks = found ? found.blocks : checked(data.blocks, validBlock);
  const pages = checked(data.pages ?? {}, validPage);
  if (!blocks || !pages || !isPlainRecord(data.days)) return { members, notes: null };
  const notes = keepSame(here, { blocks, pages, days: data.days as NoteData['days'] });
  return {
    members,
    notes: keepsPlaces(here, notes) ? notes : placeNotes(blocks, notes.days, pages),
  };
}

function checked<T extends { readonly id: string }>(
  entries: unknown,
  isValid: (value: unknown) => value is T,
): Readonly<Record<string, T>> | null {
  if (!isPlainRecord(entries)) return null;
  const { valid, wrong } = keepValid(entries, isValid);
  return wrong.length > 0 ? null : valid;
}

const BEGIN = '"blocks":{';
const PLAIN_ID = /^(?!__)\w[\w-]*$/;

/**
 * The notes of a text as `writeNotes` makes it, and the text without them. Null for any other text, and
 * for damaged notes: whoever reads those as a whole finds the same.
 */
async function readBlocks(text: string, here: NoteData['blocks']) {
  const begin = text.indexOf(BEGIN) + BEGIN.length;
  if (begin < BEGIN.length) return null;
  const pace = inSlices(() => {});
  const ids: string[] = [];
  const changes: Record<string, Block | undefined> = {};
  let at = begin;
  while (text[at] !== '}') {
    const begins = text.indexOf('"', at) + 1;
    const ends = text.indexOf('":{', begins);
    const id = text.slice(begins, ends);
    if (!PLAIN_ID.test(id)) return null;
    ids.push(id);
    at = ends + 2;
    const ours = entryOf(here, id);
    const known = ours ? noteText(ours) : '';
    if (ours && text.slice(at, at + known.length) === known) at += known.length;
    else {
      const end = endOfRecord(text, at);
      const note = parseJson(text.slice(at, end));
      if (!validBlock(note) || note.id !== id) return null;
      if (!isSame(ours, note)) changes[id] = note;
      at = end;
    }
    if (ids.length % AT_ONCE === 0) await pace(0);
  }
  const known = allOf(here);
  if (known.length !== ids.length || Object.keys(changes).length > 0) {
    const found = new Set(ids);
    for (const { id } of known) if (!found.has(id)) changes[id] = undefined;
  }
  const isUntouched = Object.keys(changes).length === 0;
  return {
    blocks: isUntouched ? here : withChanges(here, changes),
    others: text.slice(0, begin) + text.slice(at),
  };
}

/** Where the record ends that begins here, or the text. */
function endOfRecord(text: string, from: number): number {
  let depth = 0;
  for (let at = from; at < text.length; at += 1) {
    const char = text[at];
    if (char === '{') depth += 1;
    else if (char === '}') depth -= 1;
    else if (char === '"') at = endOfString(text, at);
    if (depth === 0) return at + 1;
  }
  return text.length;
}

function endOfString(text: string, from: number): number {
  for (let at = from + 1; at < text.length; at += 1) {
    if (text[at] === '\\') at += 1;
    else if (text[at] === '"') return at;
  }
  return text.length;
}
