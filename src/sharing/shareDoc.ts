import { canonicalText } from '@/model/exchange/canonicalText';
import { own } from '@/model/own';
import { perRecord } from '@/model/perRecord';
import type { Block, Millis, NoteData, Page, Segment, ShareInfo } from '@/model/records';
import { hashOf } from '@/model/text/hashOf';
import { idInDoc } from './pageNoteIds';
import type { Shareable } from './shareInfo';

/**
 * The document format of this version. Raise it with each new type of segment: earlier versions refuse a newer format,
 * but take an unknown segment in their own format for damage and overwrite it.
 */
export const SHARE_FORMAT = 1;

/**
 * How many ids of edits a document lists. A device that got no response looks for its own among them, maybe after others
 * have ticked several lists.
 */
export const MOST_EDITS = 100;

/** How many deleted notes a page's document names, for the other devices of those who deleted them. */
export const MOST_REMOVED = 100;

/** The shared members of a note. All others, such as its pin, are up to each device. */
export type SharedNote = Pick<
  Block,
  'id' | 'dayKey' | 'createdAt' | 'updatedAt' | 'title' | 'segments' | 'titlePlaceholder' | 'pageId'
>;

/** The shared members of a page. */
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
   * Only in a document that replaced a damaged one: the last version that its device knew. A device that knows a later
   * one merges its own copy into it.
   */
  readonly since?: number;
  /** The ids of the last edits in it. They tell a device whose request got no response whether it has arrived. */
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

/** The document of a shared note or page, as the server stores it. */
export type ShareDoc = NoteDoc | PageDoc;

export function sharedNote(note: SharedNote): SharedNote {
  const { id, dayKey, createdAt, updatedAt, title, segments, titlePlaceholder, pageId } = note;
  return {
    id,
    dayKey,
    createdAt,
    updatedAt,
    title,
    segments,
    ...(titlePlaceholder && { titlePlaceholder }),
    ...(pageId && { pageId }),
  };
}

export function sharedPage(page: SharedPage): SharedPage {
  const { id, title, subtitle, createdAt, updatedAt, blockIds, color, shade, date, emoji } = page;
  return {
    id,
    title,
    subtitle,
    createdAt,
    updatedAt,
    blockIds,
    ...(color && { color }),
    ...(shade && { shade }),
    ...(date && { date }),
    ...(emoji && { emoji }),
  };
}

/** The document of a note or page as it is on this device. Null if it doesn't exist. */
export function docFor(data: NoteData, { kind, localId }: Shareable): ShareDoc | null {
  const format = SHARE_FORMAT;
  if (kind === 'note') {
    const block = own(data.blocks, localId);
    return block ? { format, kind, block: sharedNote(block) } : null;
  }
  const page = own(data.pages, localId);
  if (!page) return null;
  const notes = page.blockIds.flatMap((blockId) => own(data.blocks, blockId) ?? []);
  const blocks = notes.map((note) => ({ ...sharedNote(note), id: idInDoc(page, note.id) }));
  const blockIds = page.blockIds.map((blockId) => idInDoc(page, blockId));
  return { format, kind, page: sharedPage({ ...page, blockIds }), blocks, removed: {} };
}

/** What a device stores of the last document, because the next one must repeat it. */
export function historyOf(doc: ShareDoc): Pick<ShareInfo, 'edits' | 'removedBy'> {
  const { removedBy = {} } = doc.kind === 'page' ? doc : {};
  return {
    edits: doc.edits ?? [],
    ...(Object.keys(removedBy).length > 0 && { removedBy }),
  };
}

export const notesIn = (doc: ShareDoc): readonly SharedNote[] =>
  doc.kind === 'note' ? [doc.block] : doc.blocks;

/** The id of the last edit in a document. */
export const lastEdit = ({ edits }: ShareDoc): string | undefined => edits?.at(-1);

export const lastChange = (doc: ShareDoc): Millis =>
  notesIn(doc).reduce(
    (last, { updatedAt }) => Math.max(last, updatedAt),
    doc.kind === 'page' ? doc.page.updatedAt : 0,
  );

/** The members of a note that count as its content, without its day and times. */
export const wordsOf = ({ id, title, titlePlaceholder = '', segments }: SharedNote) => ({
  id,
  title,
  titlePlaceholder,
  segments,
});

/** The members of a page that count as its content, without its notes. */
const looksOf = ({ id, title, subtitle, color, shade, date, emoji }: SharedPage) => ({
  id,
  title,
  subtitle,
  color,
  shade,
  date,
  emoji,
});

/** Cached by identity: of a page with hundreds of notes, only changed ones are hashed again. */
const signatureOf = perRecord((segments: readonly Segment[]) => signature(canonicalText(segments)));

/** A hash of the content: equal for two documents with the same words and looks. */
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
