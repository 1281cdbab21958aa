import { type MarkedLine, readMark } from '@/model/text/listMarks';
import { isGrocery } from './groceries';
import { kindForLabel } from './listKind';
import { list, type RowsProposal, rows } from './proposal';
import { END_PUNCT_RE, words } from './textShape';

/** Whether a line begins with a box, a number or a bullet. */
export const isMarked = (line: string) => readMark(line) !== null;

/**
 * A list from lines that begin with boxes, numbers or bullets. There may be a line above them.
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
  line.endsWith(':') || (isShortTitle(line) && rest.every(isMarked));

const isShortTitle = (line: string) => words(line) <= 6 && !END_PUNCT_RE.test(line);

/**
 * The kind of a list whose lines have dashes, from the line above them.
 *
 *     kindOfDashes('Shopping') // 'checklist', but 'bullets' for 'Ideas' and 'Shopping:'
 */
export const kindOfDashes = (above: string): 'checklist' | 'bullets' =>
  isShortTitle(above) && !above.endsWith(':') && kindForLabel(above) === 'checklist'
    ? 'checklist'
    : 'bullets';

/** 'milk' above '- bread' isn't a heading: the user only omitted its dash. */
const isFirstItem = (first: string, marks: readonly MarkedLine[]) =>
  isGrocery(first) && marks.some(({ text }) => isGrocery(text));

/** A checklist if any line has a box. The lines with bullets get boxes, too. */
function checkboxes(marks: readonly MarkedLine[], intro: string | null): RowsProposal | null {
  const isChecklist =
    marks.some(({ kind }) => kind === 'checklist') &&
    !marks.some(({ kind }) => kind === 'numbered');
  const items = marks.map(({ text, done = false }) => ({ text, done }));
  return isChecklist ? rows('checklist', items, intro) : null;
}

/**
 * A numbered list counts from 1 by itself. So the typed numbers must do the same: a countdown, the continuation of an
 * earlier list, or dates such as '12. March' stay text.
 */
function numbers(marks: readonly MarkedLine[], intro: string | null): RowsProposal | null {
  const counts = marks.every(({ place }, index) => place === index + 1);
  const allOnes = marks.every(({ place }) => place === 1);
  return counts || allOnes ? list('numbered', textsOf(marks), intro) : null;
}

function bullets(marks: readonly MarkedLine[], intro: string | null): RowsProposal | null {
  if (marks.some(({ kind }) => kind !== 'bullets')) return null;
  return list(kindOfDashes(intro ?? ''), textsOf(marks), intro);
}

const textsOf = (marks: readonly MarkedLine[]) => marks.map(({ text }) => text);
