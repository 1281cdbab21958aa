// How much room notes take on paper. That can't be measured before they are printed, so it is estimated in
// lines of the usual type. Callers must allow for an error of a few lines.

import { segmentLines } from '@/model/plans/pageText';
import type { Block, ListItem, PhotoSegment, Segment } from '@/model/records';
import { writtenRows } from '@/model/rows/segmentRows';
import { visibleText } from '@/model/text/inlineMarks';

const SHEET = 41;
const CHARACTERS_IN_LINE = 70;
const PHOTO = 13;
const SKETCH = 19;
/** The title of a note, and the gap after it. */
const AROUND_NOTE = 2;
/** The title of the page, and the end of the last sheet. */
const AROUND_PAGE = 6;

/** A letter of these scripts is as wide as two others. */
const WIDE_RE = /[\u1100-\u11ff\u2e80-\ua4cf\uac00-\ud7a3\uf900-\ufaff\uff00-\uff60]/g;
export const textWidth = (text: string) => text.replace(WIDE_RE, 'ww').length;

const MANY = 10;
const SHORT = 28;

/** Whether a list has many items of a few words each, such as ingredients, which read well in two columns. */
export function isShortList(items: readonly Pick<ListItem, 'text'>[]): boolean {
  const written = writtenRows(items);
  return (
    written.length >= MANY && written.every(({ text }) => textWidth(visibleText(text)) <= SHORT)
  );
}

function lineCount(segment: Segment): number {
  if (segment.type === 'photo') return PHOTO;
  if (segment.type === 'sketch') return SKETCH;
  const lines = segmentLines(segment).reduce(
    (sum, text) => sum + Math.max(1, Math.ceil(textWidth(text) / CHARACTERS_IN_LINE)),
    0,
  );
  if (segment.type === 'table') return lines * 1.5;
  const inColumns =
    (segment.type === 'checklist' || segment.type === 'bullets') && isShortList(segment.items);
  return inColumns ? lines / 2 : lines;
}

/** A photo that takes the width of a sheet for itself. */
export const isPanorama = ({ width, height }: Pick<PhotoSegment, 'width' | 'height'>): boolean =>
  width > 2 * height;

/** The part of a sheet's width that is taken: photos that follow each other stand side by side. */
function breadthOf(segment: Segment): number {
  if (segment.type !== 'photo' || isPanorama(segment)) return 1;
  return segment.width < segment.height ? 1 / 3 : 1 / 2;
}

function totalLines(segments: readonly Segment[]): number {
  let lines = 0;
  let free = 0;
  for (const segment of segments) {
    const breadth = breadthOf(segment);
    if (breadth > free) {
      lines += lineCount(segment);
      free = 1;
    }
    free -= breadth;
  }
  return lines;
}

/** Whether a note may be split between sheets: to keep it whole could leave half a sheet empty. */
export const isLong = (segments: readonly Segment[]): boolean => totalLines(segments) > SHEET / 2;

/** Whether notes fit on one sheet in smaller type, such as a recipe that is two lines too long. */
export function isJustOver(notes: readonly Block[]): boolean {
  const lines = notes.reduce(
    (sum, note) => sum + totalLines(note.segments) + AROUND_NOTE,
    AROUND_PAGE,
  );
  return lines > SHEET && lines <= SHEET * 1.3;
}
