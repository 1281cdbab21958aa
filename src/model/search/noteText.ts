import { isRowSegment } from '@/model/kinds';
import { pageSegmentText, rowStrings } from '@/model/notes/plainText';
import { perRecord } from '@/model/perRecord';
import type { Block, Row, Segment } from '@/model/records';
import { fold } from '@/model/text/fold';
import { visibleText } from '@/model/text/inlineMarks';
import { isWritten } from '@/model/text/isWritten';
import { type ClockPref, clockPref } from '@/model/time/clockTime';

const rowText = (row: Row) =>
  rowStrings(row)
    .filter((text) => text.trim())
    .join(' ');

/** The searchable texts of a segment, as the screen shows them. */
export function segmentStrings(segment: Segment): readonly string[] {
  if (isRowSegment(segment)) return segment.items.map(rowText);
  switch (segment.type) {
    case 'text':
      return visibleText(segment.text).split('\n');
    case 'location':
      return [segment.name, segment.address];
    case 'link':
      return [segment.title ?? '', segment.url];
    case 'photo':
      return [segment.caption ?? ''];
    default:
      return pageSegmentText(segment).split('\n');
  }
}

/** The title as it is read, empty when it is blank. */
export const titleLine = ({ title }: Block) => (isWritten(title) ? visibleText(title) : '');

const readBody = (block: Block): readonly string[] =>
  block.segments.flatMap(segmentStrings).filter(isWritten);

export type NoteText = {
  /** Title and body, without case and accents, each line on its own. */
  readonly folded: string;
  /** The offset in `folded` at which the title ends. */
  readonly titleEnd: number;
};

function readNote(block: Block): NoteText {
  const title = fold(titleLine(block));
  const body = fold(readBody(block).join('\n'));
  return { folded: title && body ? `${title}\n${body}` : title + body, titleEnd: title.length };
}

/** Like `perRecord`, but with a cache for each clock format, since the texts hold times. */
function perClock<R extends object, T>(make: (record: R) => T): (record: R) => T {
  const caches: Readonly<Record<ClockPref, (record: R) => T>> = {
    '12': perRecord(make),
    '24': perRecord(make),
  };
  return (record) => caches[clockPref()](record);
}

/** The lines of a note below its title, without blank ones. */
export const bodyLines = perClock(readBody);

/** The searchable text of a note, cached until the note changes. */
export const noteText = perClock(readNote);

/** The searchable text of all these notes: one long text is searched faster than many short ones. */
export const textOfAll = perClock((notes: readonly Block[]) =>
  notes.map((note) => noteText(note).folded).join('\n'),
);
