import { isId, isNumber, isPlainRecord } from '@/model/exchange/checkValues';
import { DEFAULT_TEXT_TITLE } from '@/model/kinds';
import { makeTextSegment } from '@/model/notes/makeBlock';
import type { Block, DayKey, Millis } from '@/model/records';
import { ADDRESS_REST } from '@/model/text/inlineLinks';
import { cutText } from '@/model/text/wholeCharacters';

/** Something that another application shared into this one. */
export type ShareItem = {
  /** The note made from the item gets the same id, so that nothing arrives twice. */
  readonly id: string;
  readonly title?: string;
  readonly text?: string;
  readonly url?: string;
  /** The title of the shared web page. */
  readonly pageTitle?: string;
  readonly createdAt?: Millis;
  /** Whether the item becomes a page, instead of a note on Today. */
  readonly asPage?: true;
  /** The name of a shared file; only a page is made of one. */
  readonly file?: string;
};

const MAX_TEXT = 20_000;
const MIN_ID = 6;
const SHARE_FILE_RE =
  /^[\w .()'&,+-]{1,160}\.(?:pdf|docx|xlsx|csv|md|markdown|txt|jpg|jpeg|png|heic)$/i;
const isFileName = (name: string) => SHARE_FILE_RE.test(name) && !name.includes('..');

const readText = (value: unknown) =>
  typeof value === 'string' ? cutText(value, MAX_TEXT) : undefined;

/** The item, or nothing when the value isn't one that holds anything. */
export function parseShareItem(value: unknown): ShareItem | undefined {
  if (!isPlainRecord(value) || !isId(value.id) || value.id.length < MIN_ID) return undefined;
  const asPage = value.asPage === true;
  const file = asPage ? readText(value.file) : undefined;
  const item: ShareItem = {
    id: value.id,
    title: readText(value.title),
    text: readText(value.text),
    url: readText(value.url),
    pageTitle: readText(value.pageTitle),
    createdAt: isNumber(value.createdAt) ? value.createdAt : undefined,
    ...(asPage && { asPage }),
    ...(file && isFileName(file) && { file }),
  };
  return item.text?.trim() || item.url?.trim() || item.file ? item : undefined;
}

export function blockFromShare(item: ShareItem, dayKey: DayKey, now: Millis): Block {
  return {
    id: item.id,
    dayKey,
    createdAt: item.createdAt ?? now,
    updatedAt: now,
    title: item.title?.trim() || DEFAULT_TEXT_TITLE,
    segments: [makeTextSegment(noteLines(item).join('\n'))],
    saved: false,
  };
}

/** The shared text, page title and address, each once: many applications repeat the address in the text. */
function noteLines(item: ShareItem): readonly string[] {
  const text = item.text?.trim() ?? '';
  const url = item.url?.trim() ?? '';
  const pageTitle = item.pageTitle?.trim() ?? '';
  const aboutPage = url !== '' && pageTitle !== url && !text.includes(pageTitle) ? pageTitle : '';
  return [text, aboutPage, text.includes(url) ? '' : url].filter(Boolean);
}

const WEB_ADDRESS_RE = new RegExp(`https?://${ADDRESS_REST}`, 'i');

/** The first web address that stands in a text, as applications share their pages. */
export const webAddressIn = (text: string): string | undefined => WEB_ADDRESS_RE.exec(text)?.[0];

// Browsers end the host at "\", too: the text after it could look like another host.
const HOST_RE = /^[a-z][a-z\d+.-]*:\/\/(?:[^/\\?#]*@)?(\[[^\]]*\]|[^/\\?#:]*)/i;

/** shareHost('https://www.example.com/pie') // 'example.com' */
export const shareHost = (url: string): string =>
  (HOST_RE.exec(url.trim())?.[1] ?? '').replace(/^www\./, '');

/** How many handled items are remembered. */
const SHARES_KEEP = 200;

/** Remembers more handled items, and forgets the oldest. The list itself when all were known. */
export function rotateImported(
  ids: readonly string[],
  more: readonly string[],
  keep = SHARES_KEEP,
): readonly string[] {
  const fresh = [...new Set(more)].filter((id) => !ids.includes(id));
  return fresh.length === 0 && ids.length <= keep ? ids : [...ids, ...fresh].slice(-keep);
}

/** The items already handled, which the inbox may delete. */
export const clearableShares = (
  items: readonly ShareItem[],
  handled: ReadonlySet<string>,
): readonly ShareItem[] => items.filter(({ id }) => handled.has(id));

export type PageReviews = {
  readonly busy: boolean;
  readonly reviewOpen: boolean;
  readonly failed: ReadonlySet<string>;
};

/** The next item to read as a page, one after the other. */
export const nextPageReview = (
  items: readonly ShareItem[],
  handled: ReadonlySet<string>,
  { busy, reviewOpen, failed }: PageReviews,
): ShareItem | undefined =>
  busy || reviewOpen
    ? undefined
    : items.find(({ id, asPage }) => asPage && !handled.has(id) && !failed.has(id));
