import { DEFAULT_TEXT_TITLE, isListSegment } from '@/model/kinds';
import { segmentPlainText } from '@/model/notes/plainText';
import { own } from '@/model/own';
import type { OpenNotes } from '@/model/pages/openNotes';
import { sortedPages } from '@/model/pages/pageOrder';
import { pageBlocks, UNTITLED_PAGE } from '@/model/pages/pages';
import type { NoteData, Page, Segment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import type { PageWidgetLine, PageWidgetSnapshot } from './records';

const PAGE_WIDGET_MAX_LINES = 14;

const shown = (text: string) => visibleText(text).trim();
const shownTitle = ({ title }: Page) => shown(title) || UNTITLED_PAGE;

/** All lines of a page. */
const pageWidgetLines = (data: NoteData, pageId: string): readonly PageWidgetLine[] =>
  pageBlocks(data, pageId)
    .filter(({ movedTo }) => !movedTo)
    .flatMap(({ title, segments }): readonly PageWidgetLine[] => {
      const text = shown(title);
      const heading = { kind: 'heading', text: text === DEFAULT_TEXT_TITLE ? '' : text } as const;
      return [heading, ...segments.flatMap(segmentLines)];
    })
    .filter(({ text }) => text !== '');

function segmentLines(segment: Segment): readonly PageWidgetLine[] {
  if (!isListSegment(segment)) {
    return segmentPlainText(segment)
      .split('\n')
      .map((line) => ({ kind: 'text', text: line.trim() }));
  }
  return segment.items.map(({ text, done = false }) =>
    segment.type === 'checklist'
      ? { kind: 'item', text: shown(text), done }
      : { kind: 'bullet', text: shown(text) },
  );
}

/** The beginning of a page. A locked page has only its title and emoji. */
export function pageWidgetSnapshot(
  data: OpenNotes,
  pageId: string | undefined,
  limit = PAGE_WIDGET_MAX_LINES,
): PageWidgetSnapshot {
  if (!pageId) return { state: 'choose' };
  const page = own(data.pages, pageId);
  if (!page) return { state: 'gone' };
  const head = { pageId, title: shownTitle(page), emoji: page.emoji ?? null };
  if (page.locked) return { state: 'locked', ...head };
  const lines = pageWidgetLines(data, pageId);
  const more = Math.max(0, lines.length - limit);
  return { state: 'live', ...head, lines: lines.slice(0, limit), more };
}

export type PageWidgetChoice = {
  readonly id: string;
  readonly title: string;
  readonly emoji: string | null;
  readonly locked: boolean;
};

/** The pages that a widget can show. */
export const pageWidgetChoices = (data: NoteData): readonly PageWidgetChoice[] =>
  sortedPages(data).map((page) => ({
    id: page.id,
    title: shownTitle(page),
    emoji: page.emoji ?? null,
    locked: page.locked ?? false,
  }));
