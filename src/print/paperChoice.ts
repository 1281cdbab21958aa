// What has to be known before the user is asked how to print, and long before anything is printed.
import { pageBlocks } from '@/model/pages/pages';
import type { NoteData } from '@/model/records';
import { readLocale } from '@/platform/locale';
import type { PaperSize } from '@/platform/paper/types';

/** What printers hold where the phone's user lives. */
export const usualPaper = (): PaperSize =>
  /^(?:en-US|en-CA|es-MX)/.test(readLocale().tag) ? 'Letter' : 'A4';

/** Whether a page has a plan for a crew. */
export const canCallSheet = (data: NoteData, pageId: string): boolean =>
  pageBlocks(data, pageId).some(({ segments }) => segments.some(({ type }) => type === 'timeline'));
