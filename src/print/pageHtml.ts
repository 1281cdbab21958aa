import { blockIsEmpty } from '@/model/notes/emptiness';
import { own } from '@/model/own';
import { formatPageDate } from '@/model/pages/pageDate';
import { pageBlocks, UNTITLED_PAGE } from '@/model/pages/pages';
import type { Block, NoteData, Page, Segment } from '@/model/records';
import { isWritten } from '@/model/text/isWritten';
import { CSS, SMALLER } from './css';
import { dirFor, escapeHtml, inlineHtml } from './html';
import { isJustOver, isLong } from './room';
import { segmentHtml } from './segmentHtml';

export type PrintOptions = {
  /** Whether "Made with Vellumary" stands at the end. */
  readonly footer: boolean;
  /** The `@font-face` rules with the writing font. */
  readonly fontCss?: string;
};

/** A page of notes as a document for paper; empty when there is no such page. */
export function pageHtml(data: NoteData, pageId: string, options: PrintOptions): string {
  const page = own(data.pages, pageId);
  if (!page) return '';
  const css = isJustOver(writtenNotes(data, page)) ? CSS + SMALLER : CSS;
  return documentHtml(pageTitle(page), css, pageBody(data, page), options);
}

const writtenNotes = (data: NoteData, page: Page) =>
  pageBlocks(data, page.id).filter((block) => !blockIsEmpty(block));

const pageTitle = ({ title }: Page) => title.trim() || UNTITLED_PAGE;

export function documentHtml(
  title: string,
  css: string,
  body: string,
  { footer, fontCss = '' }: PrintOptions,
): string {
  const head = `<meta charset="utf-8"><title>${escapeHtml(title)}</title><style>${fontCss}${css}</style>`;
  const end = footer ? '<footer>Made with Vellumary</footer>' : '';
  return `<!DOCTYPE html><html><head>${head}</head><body>\n${body}\n${end}</body></html>`;
}

/** The page's title and its notes. */
export function pageBody(data: NoteData, page: Page): string {
  const title = pageTitle(page);
  const lines = [page.date ? formatPageDate(page.date) : '', page.subtitle.trim()];
  const meta = lines
    .filter(isWritten)
    .map((line) => `<p class="meta"${dirFor([line])}>${escapeHtml(line)}</p>`);
  const notes = writtenNotes(data, page);
  return `<div class="head" dir="auto"><h1${dirFor([title])}>${escapeHtml(title)}</h1>${meta.join('')}</div>
${notes.map(blockHtml).join('')}`;
}

export function blockHtml({ title, segments }: Block): string {
  const heading = isWritten(title)
    ? `<h3 class="block-title"${dirFor([title])}>${inlineHtml(title)}</h3>`
    : '';
  return noteSection(segments, heading);
}

export function noteSection(segments: readonly Segment[], heading: string): string {
  const name = isLong(segments) ? 'long' : '';
  return `<section class="${name}">${heading}${segments.map(segmentHtml).join('')}</section>`;
}
