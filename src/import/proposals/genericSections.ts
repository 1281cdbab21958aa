import { isListSegment, isRowSegment } from '@/model/kinds';
import { newId } from '@/model/newId';
import { makeListSegment, makeTextSegment } from '@/model/notes/makeBlock';
import type { Segment } from '@/model/records';
import { isGrocery } from '@/smart/analysis/groceries';
import { formatAsSegments } from '@/smart/proposalSegments';
import { type PartLine, type PartTable, type ProposalPart, rowText, textsOf } from './parts';
import { makeSection, type ProposalSection, SEGMENT_LABELS } from './proposal';
import { countTimes, filledRows, tableSegment, timedRows, timelineSegment } from './tables';

/** Words between tables, or a table. */
type Piece = Pick<ProposalSection, 'segments' | 'label' | 'count'> & {
  readonly lines: readonly string[];
};

/** A part as one note in the order of the document, or each table as one where there are no words. */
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
  // A kind of page may have taken the tables and left the lines.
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

/** The first thing in it that is more than text gives a note its label. */
function labelFor(segments: readonly Segment[]): Pick<ProposalSection, 'label' | 'count'> {
  const main = segments.find(({ type }) => type !== 'text') ?? segments[0];
  if (!main) return { label: SEGMENT_LABELS.text };
  const count = isRowSegment(main) || main.type === 'table' ? main.items.length : undefined;
  return { label: SEGMENT_LABELS[main.type], ...(count !== undefined && { count }) };
}

/** The lines, cut where their kind changes or a list begins anew with 1. */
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
    // A list always begins with 1, so the numbers of one that goes on stay as written.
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

/** What the words look like: a list, a plan, or a letter that keeps its paragraphs apart. */
export function wordsAsSegments(lines: readonly PartLine[], heading = ''): readonly Segment[] {
  // "Dairy" announces no checklist, but a shopping list is ticked off in each of its groups.
  if (heading !== '' && lines.length > 1 && lines.every(({ text }) => isGrocery(text))) {
    return [makeListSegment('checklist', textsOf(lines))];
  }
  if (heading !== '' && !lines.some((line) => ENDS_SENTENCE_RE.test(line.text))) {
    const lists = listsUnder(heading, lines);
    if (lists) return lists;
    // A remark may follow the list as a paragraph of its own.
    const end = lines.findIndex(({ begins }, index) => begins && index > 1);
    const above = end > 0 ? wordsAsSegments(lines.slice(0, end), heading) : [];
    if (above.length > 0 && above.every(isListSegment)) {
      return [...above, ...wordsAsSegments(lines.slice(end))];
    }
  }
  return formatAsSegments(joined(lines), { page: true });
}

/** The lines as what their heading announces, or null where they are more than lists. */
function listsUnder(heading: string, lines: readonly PartLine[]): readonly Segment[] | null {
  // Two things are a list only where something says so.
  const label = `${heading}:`;
  const [intro, ...lists] = formatAsSegments(`${label}\n${joined(lines)}`, { page: true });
  const isLabel = intro?.type === 'text' && intro.text === label;
  return isLabel && lists.every(isListSegment) ? lists : null;
}

const joined = (lines: readonly PartLine[]): string =>
  lines.map((line, index) => (line.begins && index > 0 ? `\n${line.text}` : line.text)).join('\n');
