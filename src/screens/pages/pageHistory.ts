import { type History, makeHistory } from '@/editor/edits/makeHistory';
import { own } from '@/model/own';
import type { Page } from '@/model/records';
import { useNotes } from '@/state/useNotes';

type Words = Pick<Page, 'title' | 'subtitle'>;

/** The fields of a page's own words. */
export const pageTitleKey = (pageId: string) => `page-title:${pageId}`;
export const pageSubtitleKey = (pageId: string) => `page-subtitle:${pageId}`;

/** Undo for what is typed above the notes of a page. */
export const pageHistory = (pageId: string): History =>
  makeHistory<Words>({
    read: () => own(useNotes.getState().data.pages, pageId),
    write: ({ title, subtitle }) => useNotes.getState().updatePage(pageId, { title, subtitle }),
    isSame: (a, b) => a.title === b.title && a.subtitle === b.subtitle,
    lengthOf: ({ title, subtitle }) => title.length + subtitle.length,
  });
