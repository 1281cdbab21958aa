import { segmentPlainText } from '@/model/notes/plainText';
import type { Segment, SegmentKind } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';

/** What people call each kind of segment. */
export const PART_NAMES: Readonly<Record<SegmentKind, string>> = {
  text: 'Text',
  checklist: 'Checklist',
  bullets: 'Bullets',
  numbered: 'Numbered',
  timeline: 'Timeline',
  log: 'Log',
  tally: 'Tally',
  sum: 'Sum',
  link: 'Link',
  location: 'Place',
  photo: 'Photo',
  heading: 'Heading',
  divider: 'Divider',
  table: 'Table',
  callout: 'Callout',
  toggle: 'Toggle',
  columns: 'Two columns',
  quote: 'Quote',
  sketch: 'Sketch',
};

/** What a segment is, with the number of its rows: 'Checklist · 5' */
export function partLabel(segment: Segment): string {
  const rows = 'items' in segment ? segment.items.length : 0;
  return rows > 1 ? `${PART_NAMES[segment.type]} · ${rows}` : PART_NAMES[segment.type];
}

const PEEK_ROWS = 3;

/** The first words of a segment, in one line: 'Tent, Stove, Map' */
export function partPeek(segment: Segment): string {
  if (!('items' in segment)) {
    return segmentPlainText(segment).replace(/\s+/g, ' ').trim();
  }
  const texts: string[] = [];
  // `noteName` needs this after each typed character, so don't go through the rest of a long list.
  for (const row of segment.items) {
    if (texts.length === PEEK_ROWS) break;
    const text = visibleText('cells' in row ? row.cells.join(' · ') : row.text);
    if (/[^\s·]/.test(text)) texts.push(text);
  }
  return texts.join(', ');
}
