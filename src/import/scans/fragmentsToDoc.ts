import type { ImportDoc, ImportSource } from '@/import/importDoc';
import { parseText } from '@/import/text/parseText';
import type { TextFragment } from '@/platform/reader/types';
import { fragmentsToText, type LayoutOptions } from './fragmentsToText';
import { takeRunningLines } from './runningLines';

/** Converts the text on the pages of a PDF, a photo or a scan. */
export function fragmentsToDoc(
  fragments: readonly TextFragment[],
  source: ImportSource,
  options?: LayoutOptions,
): ImportDoc {
  const { text, margins } = takeRunningLines(fragments);
  const doc = parseText(fragmentsToText(text, options), source);
  return margins.length > 0 ? { ...doc, margins } : doc;
}
