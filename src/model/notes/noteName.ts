import { partPeek } from '@/model/pages/templateParts';
import { perRecord } from '@/model/perRecord';
import type { Block } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { shorten } from '@/model/text/wholeCharacters';

const LONGEST = 40;

/**
 * Tells a note from the others in the label of a button: its title, or else its first words. Empty for a
 * note without any.
 *
 *     noteName(list) // 'Tent, Stove, Map'
 */
export const noteName = perRecord(({ title, segments }: Block): string =>
  shorten(visibleText(title).trim() || (segments.map(partPeek).find(Boolean) ?? ''), LONGEST),
);
