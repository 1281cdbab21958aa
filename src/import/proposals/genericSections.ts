import { isListSegment, isRowSegment } from '@/model/kinds';
import { newId } from '@/model/newId';
import { makeListSegment, makeTextSegment } from '@/model/notes/makeBlock';
import type { Segment } from '@/model/records';
import { isGrocery } from '@/smart/analysis/groceries';
import { formatAsSegments } from '@/smart/proposalSegments';
import { type PartLine, type PartTable, type ProposalPart, rowText, textsOf } from './parts';
import { makeSection, type ProposalSection, SEGMENT_LABELS } from './proposal';
import { countTimes, filledRows, tableSegment, timedRows, timelineSegment } from './tables';

/** A table, or the lines between two tables. */
type Piece = Pick<ProposalSection, 'segments' | 'label' | 'count'> & {
  readonly lines: readonly string[];
};

/** Turns a part into one note, in the order of the document. If it has only tables, each becomes a note. */
export function genericSections(part: ProposalPart): readonly ProposalSection[] {
  const title = part.heading ?? 'Notes';
  const pieces = piecesOf(part);
  if (part.lines.length === 0) {
    return pieces.map((piece, index) =>
      makeSection({ ...piece, title: index === 0 ? title : `${title} ${index + 1}` }),
    );
  }
  const main = pieces.find(({ label }) => label !== SEGMENT_LABELS.text) ?? pieces[0];
  if (!main) return [];
  const segments = pieces.flatMap((piece) => piece.segments);
  const lines = pieces.flatMap((piece) => piece.lines);
  return [makeSection({ ...main, title, segments, lines })];
}

function piecesOf({ heading, title, lines, tables }: ProposalPart): readonly Piece[] {
  const between: PartLine[][] = [[], ...tables.map(() => [])];
  // The tables may have been used already, and only the lines are left.
  for (const line of lines) between[Math.min(line.tablesAbove ?? 0, tables.length)]?.push(line);
  return between.flatMap((words, index) => {
    const table = tables[index];
    return [
      ...(words.length > 0 ? [wordsPiece(words, heading ?? title)] : []),
      ...(table ? [tablePiece(table)] : []),
    ];
  });
}

function wordsPiece(lines: readonly PartLine[], heading?: string): Piece {
  const segments = runsOf(lines).flatMap((run) => segmentsOfRun(run, heading));
  return { segments, ...labelFor(segments), lines: textsOf(lines) };
}

function tablePiece(table: PartTable): Piece {
  const rows = filledRows(table);
  const lines = rows.map(rowText);
  const timed = timedRows(rows);
  return timed
    ? {
        segments: [timelineSegment(timed)],
        label: SEGMENT_LABELS.timeline,
        count: countTimes(timed),
        lines,
      }
    : {
        segments: [tableSegment(rows)],
        label: SEGMENT_LABELS.table,
        count: Math.max(0, rows.length - 1),
        lines,
      };
}

/** The label comes from the first segment that isn't a text. */
function labelFor(segments: readonly Segment[]): Pick<ProposalSection, 'label' | 'count'> {
  const main = segments.find(({ type }) => type !== 'text') ?? segments[0];
  if (!main) return { label: SEGMENT_LABELS.text };
  const count = isRowSegment(main) || main.type === 'table' ? main.items.length : undefined;
  return { label: SEGMENT_LABELS[main.type], ...(count !== undefined && { count }) };
}

/** Splits the lines where their kind changes, or where a numbered list starts again with 1. */
function runsOf(lines: readonly PartLine[]): readonly (readonly PartLine[])[] {
  const runs: PartLine[][] = [];
  for (const line of lines) {
    const run = runs.at(-1);
    const last = run?.at(-1);
    const beginsAnew = last?.number !== undefined && line.number === undefined;
    if (last?.kind === line.kind && !beginsAnew) run?.push(line);
    else runs.push([line]);
  }
  return runs;
}

function segmentsOfRun(run: readonly PartLine[], heading?: string): readonly Segment[] {
  const texts = textsOf(run);
  if (run[0]?.kind === 'para') return wordsAsSegments(run, heading);
  if (run[0]?.kind === 'ordered') {
    // A list always starts with 1. If this one doesn't, its numbers stay part of the text.
    if (!run[0].number) return [makeListSegment('numbered', texts)];
    const written = run.map(({ text, number }) => (number ? `${number}. ${text}` : text));
    return [makeTextSegment(written.join('\n'))];
  }
  const hasBoxes = run.some(({ done }) => done) || run.every(({ done }) => done === false);
  if (!hasBoxes) return [makeListSegment('bullets', texts)];
  const items = run.map(({ text, done = false }) => ({ id: newId(), text, done }));
  return [{ id: newId(), type: 'checklist', items }];
}

const ENDS_SENTENCE_RE = /[.!?,;]$/;

/** Turns lines into a list, a plan, or paragraphs of text. */
export function wordsAsSegments(lines: readonly PartLine[], heading = ''): readonly Segment[] {
  // Headings such as "Dairy" name no kind of list, but groceries are always a checklist.
  if (heading !== '' && lines.length > 1 && lines.every(({ text }) => isGrocery(text))) {
    return [makeListSegment('checklist', textsOf(lines))];
  }
  if (heading !== '' && !lines.some((line) => ENDS_SENTENCE_RE.test(line.text))) {
    const lists = listsUnder(heading, lines);
    if (lists) return lists;
    // A paragraph may follow the list.
    const end = lines.findIndex(({ begins }, index) => begins && index > 1);
    const above = end > 0 ? wordsAsSegments(lines.slice(0, end), heading) : [];
    if (above.length > 0 && above.every(isListSegment)) {
      return [...above, ...wordsAsSegments(lines.slice(end))];
    }
  }
  return formatAsSegments(joined(lines), { page: true });
}

/** The kind of list that the heading names. Null if the lines are more than lists. */
function listsUnder(heading: string, lines: readonly PartLine[]): readonly Segment[] | null {
  // Add the heading as a label: without one, two lines aren't recognised as a list.
  const label = `${heading}:`;
  const [intro, ...lists] = formatAsSegments(`${label}\n${joined(lines)}`, { page: true });
  const isLabel = intro?.type === 'text' && intro.text === label;
  return isLabel && lists.every(isListSegment) ? lists : null;
}

const joined = (lines: readonly PartLine[]): string =>
  lines.map((line, index) => (line.begins && index > 0 ? `\n${line.text}` : line.text)).join('\n');
