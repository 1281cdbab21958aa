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
  const texts = segment.items.map((row) => ('cells' in row ? row.cells.join(' · ') : row.text));
  return texts
    .map(visibleText)
    .filter((text) => /[^\s·]/.test(text))
    .slice(0, PEEK_ROWS)
    .join(', ');
}
