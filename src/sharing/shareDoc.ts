import { canonicalText } from '@/model/exchange/canonicalText';
import { own } from '@/model/own';
import { perRecord } from '@/model/perRecord';
import type { Block, Millis, NoteData, Page, Segment } from '@/model/records';
import { hashOf } from '@/model/text/hashOf';
import type { Shareable } from './shareInfo';

/**
 * The newest form of documents that this version writes and reads. A new kind of segment is a new form: earlier
 * versions take what they can't read for damage, and mend it.
 */
export const SHARE_FORMAT = 1;

/** By then whoever sent one has heard what became of it. */
export const MOST_EDITS = 20;

/** What of a note is shared. All else (its pin, its place among others) is up to each device. */
export type SharedNote = Pick<
  Block,
  'id' | 'dayKey' | 'createdAt' | 'updatedAt' | 'title' | 'segments' | 'titlePlaceholder' | 'pageId'
>;

/** The same of a page. */
export type SharedPage = Pick<
  Page,
  | 'id'
  | 'title'
  | 'subtitle'
  | 'createdAt'
  | 'updatedAt'
  | 'blockIds'
  | 'color'
  | 'shade'
  | 'date'
  | 'emoji'
>;

type Form = {
  readonly format: number;
  /**
   * The last version that its writer knew. Only in one that took the place of what nobody could read: who knows
   * a later one has more.
   */
  readonly since?: number;
  /** The last edits that are in it. Whoever got no answer finds out from them that theirs has arrived. */
  readonly edits?: readonly string[];
};

export type NoteDoc = Form & {
  readonly kind: 'note';
  readonly block: SharedNote;
};

export type PageDoc = Form & {
  readonly kind: 'page';
  readonly page: SharedPage;
  readonly blocks: readonly SharedNote[];
  /** When notes were deleted from the page. */
  readonly removed: Readonly<Record<string, Millis>>;
  /** The accounts of those who deleted them. */
  readonly removedBy?: Readonly<Record<string, string>>;
};

/** A shared note or page on its way between people. */
export type ShareDoc = NoteDoc | PageDoc;

export function sharedNote(note: SharedNote): SharedNote {
  const { id, dayKey, createdAt, updatedAt, title, segments, titlePlaceholder, pageId } = note;
  return {
    ...{ id, dayKey, createdAt, updatedAt, title, segments },
    ...(titlePlaceholder && { titlePlaceholder }),
    ...(pageId && { pageId }),
  };
}

export function sharedPage(page: SharedPage): SharedPage {
  const { id, title, subtitle, createdAt, updatedAt, blockIds, color, shade, date, emoji } = page;
  return {
    ...{ id, title, subtitle, createdAt, updatedAt, blockIds },
    ...(color && { color }),
    ...(shade && { shade }),
    ...(date && { date }),
    ...(emoji && { emoji }),
  };
}

/** What the others get of a note or page. Null when there is none. */
export function docFor(data: NoteData, { kind, localId }: Shareable): ShareDoc | null {
  const format = SHARE_FORMAT;
  if (kind === 'note') {
    const block = own(data.blocks, localId);
    return block ? { format, kind, block: sharedNote(block) } : null;
  }
  const page = own(data.pages, localId);
  if (!page) return null;
  const blocks = page.blockIds.flatMap((blockId) => own(data.blocks, blockId) ?? []);
  return { format, kind, page: sharedPage(page), blocks: blocks.map(sharedNote), removed: {} };
}

export const notesIn = (doc: ShareDoc): readonly SharedNote[] =>
  doc.kind === 'note' ? [doc.block] : doc.blocks;

/** What people see of a note. Its day is up to each of them, and its times say nothing. */
export const wordsOf = ({ id, title, titlePlaceholder = '', segments }: SharedNote) => ({
  ...{ id, title, titlePlaceholder, segments },
});

/** What people see of a page, apart from its notes. */
const looksOf = ({ id, title, subtitle, color, shade, date, emoji }: SharedPage) => ({
  ...{ id, title, subtitle, color, shade, date, emoji },
});

/** Of a page with hundreds of notes only those that changed are read again. */
const signatureOf = perRecord((segments: readonly Segment[]) => signature(canonicalText(segments)));

/** Tells whether two documents say the same: from them the same signature is made. */
export function docHash(doc: ShareDoc | null): string {
  if (!doc) return '';
  const notes = notesIn(doc).map(({ segments, ...note }) => [
    { ...wordsOf({ ...note, segments: [] }), segments: signatureOf(segments) },
  ]);
  return signature(canonicalText(doc.kind === 'page' ? [looksOf(doc.page), notes] : notes));
}

/**
 * A short text that changes with the given one.
 *
 *     signature('abc') // '3.3772q3'
 */
const signature = (text: string): string =>
  `${text.length.toString(36)}.${hashOf(text, 5381, 33).toString(36)}`;
