import { ADDRESS_REST } from '@/model/text/inlineLinks';
import { findTimes } from '@/model/time/foundTimes';
import { analyzeText, findRows } from './analyzeText';
import { isKeptAsTyped } from './keepOut';
import { liftBold } from './liftBold';
import { kindForLabel } from './listKind';
import { callout, columns, quote, table, toggle } from './pageBlocks';
import type { SegmentProposal } from './proposal';
import { paragraphs, sections } from './sections';
import { END_PUNCT_RE, linesOf, NARRATIVE_OPENER_RE, normalise, words } from './textShape';
import { planAbove } from './timeline';
import { isOnlyWhen } from './whenPhrases';

/** Longer texts are left as typed. */
const MAX_ANALYSIS_LENGTH = 2000;

export type AnalysisOptions = {
  /** The note lives on a page, which has more kinds of blocks. */
  readonly page?: boolean;
  /** A web address alone on its line becomes a link card. */
  readonly links?: boolean;
};

type Proposals = readonly SegmentProposal[];

/**
 * The blocks that a typed text should become, in reading order. Null if it should stay text.
 *
 *     analyzeAll('Shopping: milk, eggs') // one checklist under 'Shopping:'
 */
export function analyzeAll(typed: string, options: AnalysisOptions = {}): Proposals | null {
  const text = normalise(typed);
  if (text === '' || text.length > MAX_ANALYSIS_LENGTH) return null;
  const block = options.page ? (table(typed) ?? pageBlock(text)) : null;
  if (block) return [block];
  return (options.links && withLinks(text)) || plainBlocks(text);
}

function pageBlock(text: string): SegmentProposal | null {
  const lines = linesOf(text);
  return columns(lines) ?? quote(text) ?? callout(text) ?? toggle(text);
}

/** A whole line. One that ends in a full stop stays a text, in which the link ends before it. */
const URL_LINE_RE = new RegExp(`^(?:https?://|www\\.)${ADDRESS_REST}$`, 'i');

/** Turns web addresses on lines of their own into links, and analyses the text between them separately. */
function withLinks(text: string): Proposals | null {
  const lines = text.split('\n');
  if (!lines.some((line) => URL_LINE_RE.test(line.trim()))) return null;
  const found: SegmentProposal[] = [];
  let run: string[] = [];
  const closeRun = () => {
    const between = run.join('\n').replace(/^\n+|\n+$/g, '');
    run = [];
    if (between.trim() === '') return;
    found.push(...(analyzeAll(between) ?? [{ kind: 'text', items: [], intro: between } as const]));
  };
  for (const line of lines) {
    if (URL_LINE_RE.test(line.trim())) {
      closeRun();
      found.push({ kind: 'link', items: [], url: line.trim() });
    } else {
      run.push(line);
    }
  }
  closeRun();
  return found;
}

function plainBlocks(typed: string): Proposals | null {
  const { text, restore } = liftBold(typed);
  if (isKeptAsTyped(text)) return null;
  const lines = linesOf(text);
  const found = blocksIn(text, lines);
  if (!found?.some(hidesRowInHeading)) return found && restore(found);
  const split = lines.flatMap(splitAtDay);
  return restore(blocksIn(split.join('\n'), split) ?? found);
}

function blocksIn(text: string, lines: readonly string[]): Proposals | null {
  const rows = findRows(text, lines);
  const several = rows || lines.length === 1 ? null : severalLists(text, lines);
  const one = rows ?? (several ? null : analyzeText(text, lines));
  return several ?? (one && [one]);
}

/** Whether a plan has its first row as the heading, because of the day: 'Thu 8:00 load van' above '9:30 yard' */
const hidesRowInHeading = ({ kind, intro = '' }: SegmentProposal) =>
  kind === 'timeline' && splitAtDay(intro).length > 1;

/** splitAtDay('Thu 8:00 load van') // 'Thu' and '8:00 load van' */
function splitAtDay(line: string): readonly string[] {
  const [time] = findTimes(line);
  const day = line.slice(0, time?.start ?? 0).replace(/(?:,|\bat|@)?\s*$/i, '');
  const isRow = time && time.end < line.length && isOnlyWhen(day);
  return isRow ? [day.trim(), line.slice(time.start)] : [line];
}

const severalLists = (text: string, lines: readonly string[]): Proposals | null =>
  sections(lines) ?? introAndSections(lines) ?? paragraphs(text) ?? planAbove(text);

/** A short line above several sections. It may tell their kind: 'Packing' above 'Clothes:'. */
function introAndSections(lines: readonly string[]): Proposals | null {
  const [first = '', ...rest] = lines;
  const isIntro =
    lines.length >= 3 &&
    !first.includes(':') &&
    words(first) <= 5 &&
    !END_PUNCT_RE.test(first) &&
    !NARRATIVE_OPENER_RE.test(first);
  const found = isIntro ? sections(rest) : null;
  if (!found) return null;
  const kind = kindForLabel(first);
  const lists = found.map((list) =>
    kind && list.kind === 'bullets' && !kindForLabel(list.intro ?? '') ? { ...list, kind } : list,
  );
  return [{ kind: 'text', items: [], intro: first }, ...lists];
}
