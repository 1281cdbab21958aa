import { pageSegmentText, rowStrings } from '@/model/notes/plainText';
import { perRecord } from '@/model/perRecord';
import type { Block, Row, Segment } from '@/model/records';
import { fold } from '@/model/text/fold';
import { visibleText } from '@/model/text/inlineMarks';
import { type ClockPref, clockPref } from '@/model/time/clockLabel';

const rowText = (row: Row) =>
  rowStrings(row)
    .filter((text) => text.trim())
    .map(visibleText)
    .join(' ');

/** What of a segment can be found, as a person reads it. */
export function segmentStrings(segment: Segment): readonly string[] {
  switch (segment.type) {
    case 'text':
      return visibleText(segment.text).split('\n');
    case 'location':
      return [segment.name, segment.address];
    case 'link':
      return [segment.title ?? '', segment.url];
    case 'photo':
      return [segment.caption ?? ''];
    case 'checklist':
    case 'bullets':
    case 'numbered':
    case 'timeline':
    case 'log':
    case 'tally':
    case 'sum':
      return segment.items.map(rowText);
    default:
      return visibleText(pageSegmentText(segment)).split('\n');
  }
}

const isWritten = (line: string) => line.trim() !== '';

/** The title as it is read, empty when it is blank. */
export const titleLine = ({ title }: Block) => (isWritten(title) ? visibleText(title) : '');

/** What stands under the title of a note, without blank lines. */
export const bodyLines = (block: Block): readonly string[] =>
  block.segments.flatMap(segmentStrings).filter(isWritten);

export type NoteText = {
  /** Title and body, folded, each line on its own. */
  readonly folded: string;
  /** Where the title ends in it. */
  readonly titleEnd: number;
};

function readNote(block: Block): NoteText {
  const title = fold(titleLine(block));
  const body = fold(bodyLines(block).join('\n'));
  return { folded: title && body ? `${title}\n${body}` : title + body, titleEnd: title.length };
}

// Each clock writes the times of a note in its own way.
const READERS: Readonly<Record<ClockPref, (block: Block) => NoteText>> = {
  '12': perRecord(readNote),
  '24': perRecord(readNote),
};

/** What can be found in a note. It is read once, however often it is searched. */
export const noteText = (block: Block): NoteText => READERS[clockPref()](block);
