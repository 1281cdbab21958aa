// Deep links: widgets, calendars and other applications open this one at a place with them, or hand it a
// line. Any application can send one, so only links of exactly this form are read.

import type { DayKey } from '@/model/records';
import { cutText } from '@/model/text/wholeCharacters';

/** What a link of the system goes to. */
export type LinkTarget =
  | { readonly go: 'add-to-page' }
  | { readonly go: 'page'; readonly pageId: string }
  | { readonly go: 'day'; readonly day: DayKey; readonly blockId?: string };

export type PageLink =
  | { readonly action: 'open'; readonly pageId: string }
  | { readonly action: 'add'; readonly pageId: string; readonly text: string };

export type QuickAddKind = 'text' | 'checklist';

type Link = string | null | undefined;

const SCHEME_RE = /^(?:vellumary|com\.vellumary\.app):/i;
const ID = '[\\w-]{4,64}';
const DAY = '\\d{4}-\\d{2}-\\d{2}';
const MAX_TEXT = 2000;
const MAX_TICK = 200;

/** The first value of a query parameter that matches `form`, a regular expression. */
function readValue(link: Link, key: string, form: string): string | undefined {
  if (!link || !SCHEME_RE.test(link)) return undefined;
  return new RegExp(`[?&]${key}=(${form})(?=[&#]|$)`).exec(link)?.[1];
}

function readText(link: Link, key: string, max: number): string | undefined {
  const written = readValue(link, key, '[^&#]*');
  if (!written) return undefined;
  try {
    const text = decodeURIComponent(written.replaceAll('+', ' ')).trim();
    return cutText(text, max) || undefined;
  } catch {
    return undefined;
  }
}

/** Which kind of note a link adds to Today, or to a page. */
export const quickAddKind = (link: Link) =>
  readValue(link, 'add', 'text|checklist') as QuickAddKind | undefined;

export const quickAddText = (link: Link): string | undefined =>
  quickAddKind(link) && readText(link, 'text', MAX_TEXT);

/** The words for a checklist item of today that a link ticks. */
export const tickLink = (link: Link): string | undefined => readText(link, 'tick', MAX_TICK);

export function pageLink(link: Link): PageLink | undefined {
  const pageId = readValue(link, 'page', ID);
  if (!pageId) return undefined;
  if (readValue(link, 'open', 'page')) return { action: 'open', pageId };
  const text = quickAddText(link);
  return text ? { action: 'add', pageId, text } : undefined;
}

export function systemLink(link: Link): LinkTarget | undefined {
  if (readValue(link, 'add', 'page')) return { go: 'add-to-page' };
  const go = readValue(link, 'go', 'page|day');
  if (go === 'page') {
    const pageId = readValue(link, 'page', ID);
    return pageId ? { go, pageId } : undefined;
  }
  const day = go && readValue(link, 'day', DAY);
  if (!day) return undefined;
  const blockId = readValue(link, 'block', ID);
  return { go: 'day', day, ...(blockId && { blockId }) };
}

/** Whether the link opens or adds something certain. Without one, Today may open a new note to write in. */
export const leadsSomewhere = (link: Link): boolean =>
  Boolean(systemLink(link) || pageLink(link) || quickAddKind(link)) ||
  readValue(link, 'block', '[^&#]*') !== undefined;

/** Whether the link adds a text or ticks an item, and doesn't only open something. */
export const bringsWords = (link: Link): boolean =>
  (quickAddText(link) ?? tickLink(link)) !== undefined;

export const TODAY_URL = 'vellumary:///';
export const PAGES_URL = 'vellumary:///pages';
export const addUrl = (kind: QuickAddKind) => `vellumary:///?add=${kind}`;
export const openPageUrl = (pageId: string) => `vellumary:///?open=page&page=${pageId}`;
export const goPageUrl = (pageId: string) => `vellumary:///?go=page&page=${pageId}`;
export const goDayUrl = (day: DayKey, blockId?: string) =>
  `vellumary:///?go=day&day=${day}${blockId ? `&block=${blockId}` : ''}`;
