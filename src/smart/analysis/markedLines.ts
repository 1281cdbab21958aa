import { type MarkedLine, readMark } from '@/model/text/listMarks';
import { isGrocery } from './groceries';
import { kindForLabel } from './listKind';
import { list, type RowsProposal, rows } from './proposal';
import { END_PUNCT_RE, words } from './textShape';

/** Whether a line brings its own box, number or bullet. */
export const isMarked = (line: string) => readMark(line) !== null;

/**
 * Lines that carry boxes, numbers or bullets, with or without a line above them.
 *
 *     explicitMarkerLines(['[x] milk', '[ ] eggs']) // a checklist: milk ticked, eggs open
 */
export function explicitMarkerLines(lines: readonly string[]): RowsProposal | null {
  const [first = '', ...rest] = lines;
  const hasIntro = lines.length >= 3 && !isMarked(first) && isIntroOf(first, rest);
  const marked = hasIntro ? rest : lines;
  if (marked.length < 2) return null;
  const marks = marked.map(readMark).filter((mark) => mark !== null);
  if (marks.length < marked.length) return null;
  if (hasIntro && isFirstItem(first, marks)) {
    return bullets([{ kind: 'bullets', text: first }, ...marks], null);
  }
  const intro = hasIntro ? first : null;
  return checkboxes(marks, intro) ?? numbers(marks, intro) ?? bullets(marks, intro);
}

const isIntroOf = (line: string, rest: readonly string[]) =>
  line.endsWith(':') || (words(line) <= 6 && !END_PUNCT_RE.test(line) && rest.every(isMarked));

/** 'milk' above '- bread' is no heading: only the first one was typed without its dash. */
const isFirstItem = (first: string, marks: readonly MarkedLine[]) =>
  isGrocery(first) && marks.some(({ text }) => isGrocery(text));

/** A checklist when any line has a box. The bullets around it get boxes, too. */
function checkboxes(marks: readonly MarkedLine[], intro: string | null): RowsProposal | null {
  const isChecklist =
    marks.some(({ kind }) => kind === 'checklist') &&
    !marks.some(({ kind }) => kind === 'numbered');
  const items = marks.map(({ text, done = false }) => ({ text, done }));
  return isChecklist ? rows('checklist', items, intro) : null;
}

/**
 * The list will number its items itself, so it must come to the same numbers as were typed: a list
 * that counts down, goes on from an earlier one or begins with dates ('12. March') stays as it is.
 */
function numbers(marks: readonly MarkedLine[], intro: string | null): RowsProposal | null {
  const counts = marks.every(({ place }, index) => place === index + 1);
  const allOnes = marks.every(({ place }) => place === 1);
  return counts || allOnes ? list('numbered', textsOf(marks), intro) : null;
}

function bullets(marks: readonly MarkedLine[], intro: string | null): RowsProposal | null {
  if (marks.some(({ kind }) => kind !== 'bullets')) return null;
  const isChecklist = intro && !intro.endsWith(':') && kindForLabel(intro) === 'checklist';
  return list(isChecklist ? 'checklist' : 'bullets', textsOf(marks), intro);
}

const textsOf = (marks: readonly MarkedLine[]) => marks.map(({ text }) => text);
