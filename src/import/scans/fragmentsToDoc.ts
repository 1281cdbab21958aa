import type { ImportDoc, ImportSource } from '@/import/importDoc';
import { parseText } from '@/import/text/parseText';
import type { TextFragment } from '@/platform/reader/types';
import { fragmentsToText, type LayoutOptions } from './fragmentsToText';

/** Converts the text on the pages of a PDF, a photo or a scan. */
export const fragmentsToDoc = (
  fragments: readonly TextFragment[],
  source: ImportSource,
  options?: LayoutOptions,
): ImportDoc => parseText(fragmentsToText(fragments, options), source);
