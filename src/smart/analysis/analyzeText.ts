import { atStart } from '@/model/text/wordPattern';
import { TIME_LEADS } from '@/smart/vocabulary/steps';
import { appointments } from './appointments';
import { labelled, titledOrPlain } from './labelledLines';
import { log } from './log';
import {
  areCells,
  onlyGroceries,
  partlyBoxed,
  plainLines,
  spacedSeries,
  timedItems,
} from './looseLists';
import { explicitMarkerLines } from './markedLines';
import type { RowsProposal } from './proposal';
import { shopping, shoppingAtEnd } from './shopping';
import { numberedInline, stepWords, thenChain } from './steps';
import { sum } from './sum';
import { tally } from './tally';
import { errandRun, reminder, tasks } from './tasks';
import { isOneLine, words } from './textShape';
import { timeline } from './timeline';

type Reader = (text: string, lines: readonly string[]) => RowsProposal | null;

const firstFound =
  (readers: readonly Reader[]): Reader =>
  (text, lines) => {
    for (const read of readers) {
      const found = read(text, lines);
      if (found) return found;
    }
    return null;
  };

/** Rows with times, amounts or counts. */
export const findRows = firstFound([
  (_, lines) => log(lines),
  timeline,
  (_, lines) => sum(lines),
  tally,
]);

/** From the clearest kinds of lists to the least clear. The first one that matches is used. */
const looserLists = firstFound([
  labelled,
  (_, lines) => titledOrPlain(lines),
  reminder,
  (_, lines) => appointments(lines),
  shopping,
  errandRun,
  timedItems,
  spacedSeries,
  onlyGroceries,
  tasks,
  numberedInline,
  thenChain,
  stepWords,
  (_, lines) => partlyBoxed(lines),
  plainLines,
  shoppingAtEnd,
]);

const otherLists: Reader = (text, lines) => (areCells(lines) ? null : looserLists(text, lines));

const markedList: Reader = (_, lines) => explicitMarkerLines(lines);
const findList = firstFound([markedList, findRows, otherLists]);
const listWithoutRows = firstFound([markedList, otherLists]);

/**
 * Reads a normalised text in which `findRows` found nothing as one list, also behind a day
 * ('Tomorrow buy …') or a label with a dash.
 *
 *     analyzeText('After work buy milk and eggs', lines) // a checklist under 'After work'
 */
export const analyzeText: Reader = (text, lines) =>
  listWithoutRows(text, lines) ?? behindLead(text);

const behindLead = (text: string) =>
  isOneLine(text) ? (behindTimeLead(text) ?? behindDash(text)) : null;

const TIME_LEAD_RE = atStart(TIME_LEADS);

function behindTimeLead(text: string): RowsProposal | null {
  if (!TIME_LEAD_RE.test(text)) return null;
  const all = text.split(/\s+/);
  const [shortest, longest] = leadLengths(all[0] ?? '');
  for (let length = shortest; length <= longest && length + 2 <= all.length; length++) {
    const rest = all.slice(length).join(' ');
    const found = findList(rest, [rest]);
    if (found?.kind === 'checklist' && found.items.length >= 2) {
      const lead = all.slice(0, length).join(' ').replace(/,$/, '');
      return { ...found, intro: found.intro ? `${lead} ${found.intro}` : lead };
    }
  }
  return null;
}

/** 'Before the party' has any length, 'this evening' two words, 'tomorrow' one. */
function leadLengths(word: string): readonly [number, number] {
  if (/^(?:before|after)$/i.test(word)) return [2, 5];
  return /^(?:this|on)$/i.test(word) ? [2, 2] : [1, 1];
}

const DASH_LABEL_RE = /^([^:,–—-]{2,40}?)\s[-–—]\s(\S.*)$/;

function behindDash(text: string): RowsProposal | null {
  const [, label = '', rest = ''] = (!text.includes(':') && DASH_LABEL_RE.exec(text)) || [];
  if (!label || words(label) > 6) return null;
  const found = labelled(`${label.trim()}: ${rest.trim()}`);
  return found && found.items.length >= 3 ? found : null;
}
