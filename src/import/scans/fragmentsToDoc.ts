import type { ImportDoc, ImportSource } from '@/import/importDoc';
import { parseText } from '@/import/text/parseText';
import type { TextFragment } from '@/platform/reader/types';
import { fragmentsToText } from './fragmentsToText';

/** The document that stands on pages of a PDF, a photo or a scan. */
export const fragmentsToDoc = (
  fragments: readonly TextFragment[],
  source: ImportSource,
): ImportDoc => parseText(fragmentsToText(fragments, { sizesTell: source.type === 'pdf' }), source);
