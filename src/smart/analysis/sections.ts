// Texts of several lists, each under its own heading or label.

import { wholly } from '@/model/text/wordPattern';
import { isLater } from '@/model/time/clockTime';
import { findTimes } from '@/model/time/foundTimes';
import { PART_NAMES } from '@/smart/vocabulary/listLabels';
import { isGrocery } from './groceries';
import { labelled, singleItem, titledLines } from './labelledLines';
import { introLine, isSentence, kindForLabel, PROS_CONS_LABEL_RE } from './listKind';
import { explicitMarkerLines, isMarked } from './markedLines';
import { list, type RowsProposal, rows, type SegmentProposal } from './proposal';
import { END_PUNCT_RE, linesOf, words } from './textShape';
import { beginWithDottedTimes, timelineBelow } from './timeline';
import { holdsTime, isOnlyWhen, startsWithTime } from './whenPhrases';

const LABEL_RE = /^([^:\n]{1,48}):(?!\d)/;
const HEADING_RE = /^([^:\n]{1,48}?)\s*:$/;

type Section = { readonly title: string; readonly lines: string[] };

/**
 * Headings with lines under them and labels with their items, null unless every line belongs to one.
 *
 *     sections(['Monday:', '- gym', '- groceries', 'Tuesday: dentist']) // two lists
 */
export function sections(lines: readonly string[]): readonly RowsProposal[] | null {
  if (lines.length < 2) return null;
  const found: RowsProposal[] = [];
  let open: Section | null = null;
  const close = (): boolean => {
    const section = open && closed(open);
    if (section) found.push(section);
    return !open || section !== null;
  };

  for (const [index, line] of lines.entries()) {
    const label = startsWithTime(line) ? undefined : LABEL_RE.exec(line)?.[1]?.trim();
    if (label !== undefined && PROS_CONS_LABEL_RE.test(label)) return null;
    const title = titleIn(line, lines[index + 1], lines[index - 1]);
    if (title) {
      if (!close()) return null;
      open = { title, lines: [] };
    } else if (open && (label === undefined || isMarked(line))) {
      open.lines.push(line);
    } else {
      const isLabelled = label !== undefined && !isMarked(line);
      const section = isLabelled ? (labelled(line) ?? singleItem(line)) : null;
      if (!close() || !section) return null;
      open = null;
      found.push(section);
    }
  }
  if (!close() || found.length < 2) return null;
  const whole = numberedSteps(found) ?? oneThingEach(found, lines);
  return whole ? [whole] : found;
}

const DAY_NUMBER_RE = /^day \d+$/i;

/** 'Monday:' over anything, 'Garden' over a marked line or a time. */
function titleIn(line: string, next = '', last = ''): string | null {
  if (isMarked(line) || words(line) > 6) return null;
  const [, heading] = HEADING_RE.exec(line) ?? [];
  if (heading) return `${heading}:`;
  if (startsWithTime(next)) return isDayOver(line, next, last) ? line : null;
  if (isMarked(next)) return !line.includes(':') && !END_PUNCT_RE.test(line) ? line : null;
  return isPartName(line) && !isPartName(next) ? line : null;
}

const PART_NAME_RE = wholly(PART_NAMES);

/** A line that is a heading even without a colon: 'Ingredients', 'Method', 'Monday', 'Day 2'. */
const isPartName = (line: string) =>
  PART_NAME_RE.test(line) || DAY_NUMBER_RE.test(line) || (isOnlyWhen(line) && !holdsTime(line));

/**
 * Whether a line begins a new day: it names one, or the times below it start again earlier. The latter works in any
 * language.
 */
function isDayOver(line: string, next: string, last: string): boolean {
  if (startsWithTime(line)) return false;
  if (last === '' || isOnlyWhen(line) || DAY_NUMBER_RE.test(line)) return true;
  const before = findTimes(last)[0];
  const after = findTimes(next)[0];
  return (
    startsWithTime(last) && before !== undefined && after !== undefined && !isLater(after, before)
  );
}

function closed({ title, lines }: Section): RowsProposal | null {
  const [only = ''] = lines;
  if (lines.length === 1) {
    // A single marked line isn't recognised, so try with two, and drop the second.
    const twice = explicitMarkerLines([title, only, only]);
    if (twice) return { ...twice, items: twice.items.slice(0, -1) };
  }
  const isPlan = startsWithTime(only) || beginWithDottedTimes(lines, title);
  return (
    explicitMarkerLines([title, ...lines]) ??
    (isPlan ? timelineBelow(title, lines) : null) ??
    labelled([title, ...lines].join('\n')) ??
    titledLines([title, ...lines], 1)
  );
}

/** 'Mon: bins', 'Tue: vacuum' are one list, whose items keep their labels. */
function oneThingEach(
  found: readonly RowsProposal[],
  lines: readonly string[],
): RowsProposal | null {
  if (found.length < lines.length || found.some(({ items }) => items.length > 1)) return null;
  return list(found.some(({ kind }) => kind === 'checklist') ? 'checklist' : 'bullets', lines);
}

const STEP_RE = /^step\s*(\d+):$/i;

/** 'Step 1: mix', 'Step 2: bake' are one list. */
function numberedSteps(found: readonly RowsProposal[]): RowsProposal | null {
  const isSteps = found.every(
    ({ kind, intro = '', items }, index) =>
      kind === 'numbered' && items.length === 1 && Number(STEP_RE.exec(intro)?.[1]) === index + 1,
  );
  return isSteps
    ? rows(
        'numbered',
        found.flatMap(({ items }) => items),
      )
    : null;
}

/**
 * Two to twelve lists with a heading each, separated by blank lines. At least one must have several items. There may
 * be a line above all of them.
 */
export function paragraphs(text: string): readonly SegmentProposal[] | null {
  const all = text
    .split(/\n[ \t]*\n/)
    .map(linesOf)
    .filter((lines) => lines.length > 0);
  const headed = underHeadings(all);
  if (headed) return headed;
  const [title = '', ...more] = all[0] ?? [];
  const isTitled = more.length === 0 && all.length >= 3 && introLine(title);
  const blocks = isTitled ? all.slice(1) : all;
  if (blocks.length < 2 || blocks.length > 12) return null;
  if (!blocks.some((lines) => lines.length >= 3)) return null;
  const found: RowsProposal[] = [];
  for (const lines of blocks) {
    const list = explicitMarkerLines(lines) ?? labelled(lines.join('\n')) ?? titledLines(lines, 1);
    if (!list?.intro) return null;
    found.push(list);
  }
  return isTitled ? [{ kind: 'text', items: [], intro: title }, ...found] : found;
}

/** Lists with a blank line between each heading and its list. */
function underHeadings(blocks: readonly (readonly string[])[]): readonly RowsProposal[] | null {
  const isHeaded =
    blocks.length >= 4 &&
    blocks.length % 2 === 0 &&
    blocks.every((lines, index) => (index % 2 === 0 ? isHeading(lines) : areThings(lines)));
  if (!isHeaded) return null;
  const found: RowsProposal[] = [];
  for (let index = 0; index < blocks.length; index += 2) {
    const [title = ''] = blocks[index] ?? [];
    const list = labelled([`${title}:`, ...(blocks[index + 1] ?? [])].join('\n'));
    if (!list) return null;
    found.push({ ...list, intro: title });
  }
  const isTicked = found.some(({ kind }) => kind === 'checklist');
  return isTicked ? found.map((list) => asNamed(list, 'checklist')) : found;
}

const isHeading = ([line = '', ...more]: readonly string[]) =>
  more.length === 0 &&
  introLine(line) &&
  !line.endsWith(':') &&
  !isMarked(line) &&
  !isGrocery(line);

const areThings = (lines: readonly string[]) =>
  lines.length > 1 && !lines.some((line) => END_PUNCT_RE.test(line) || isSentence(line));

/** Bullets under a heading without a known kind get the kind of the other lists. */
const asNamed = (list: RowsProposal, kind: RowsProposal['kind']): RowsProposal =>
  list.kind === 'bullets' && !kindForLabel(list.intro ?? '') ? { ...list, kind } : list;
