import { kindForLabel } from './listKind';
import { list, type ProposalItem, type RowsProposal, rows } from './proposal';
import { END_PUNCT_RE, words } from './textShape';

const BOX = String.raw`\[[ xX✓✔]?\]|\([ xX]?\)|[☐☑✅✔✓❌✗✘⬜☒]\uFE0F?|🔲`;
const CHECK_MARK_RE = new RegExp(`^(?:[-*•]\\s*)?(${BOX})\\s*(\\S.*)$`, 'u');
const TICKED_RE = /[xX✓✔☑✅☒]/;

const NUMBER_MARK_RE = /^(\d+|[a-z])[.)]\s+(\S.*)$/;
// A sign right before a digit is a minus, one before another sign part of a word: '-5', '--help'.
const BULLET_MARK_RE =
  /^(?:\*\s+|->\s*|[-•—–›>·▪◦★→](?:\s+|(?![-–—>=]|[$€£¥₹₩₽]?[.,]?\d)))(\S.*)$/u;

/** Whether a line brings its own box, number or bullet. */
export const isMarked = (line: string) =>
  CHECK_MARK_RE.test(line) || NUMBER_MARK_RE.test(line) || BULLET_MARK_RE.test(line);

/**
 * Lines that carry boxes, numbers or bullets, with or without a line above them.
 *
 *     explicitMarkerLines(['[x] milk', '[ ] eggs']) // a checklist: milk ticked, eggs open
 */
export function explicitMarkerLines(lines: readonly string[]): RowsProposal | null {
  const [first = '', ...rest] = lines;
  const hasIntro = lines.length >= 3 && !isMarked(first) && isIntroOf(first, rest);
  const intro = hasIntro ? first : null;
  const marked = hasIntro ? rest : lines;
  if (marked.length < 2) return null;
  return checkboxes(marked, intro) ?? numbers(marked, intro) ?? bullets(marked, intro);
}

const isIntroOf = (line: string, rest: readonly string[]) =>
  line.endsWith(':') || (words(line) <= 6 && !END_PUNCT_RE.test(line) && rest.every(isMarked));

function checkboxes(lines: readonly string[], intro: string | null): RowsProposal | null {
  const items: ProposalItem[] = [];
  for (const line of lines) {
    const [, box = '', text] = CHECK_MARK_RE.exec(line) ?? [];
    if (!text) return null;
    items.push({ text, done: TICKED_RE.test(box) });
  }
  return rows('checklist', items, intro);
}

/**
 * The list will number its items itself, so it must come to the same numbers as were typed: a list
 * that counts down, goes on from an earlier one or begins with dates ('12. March') stays as it is.
 */
function numbers(lines: readonly string[], intro: string | null): RowsProposal | null {
  const texts: string[] = [];
  const places: number[] = [];
  for (const line of lines) {
    const [, mark = '', text] = NUMBER_MARK_RE.exec(line) ?? [];
    if (!text) return null;
    texts.push(text);
    places.push(placeOf(mark));
  }
  const counts = places.every((place, index) => place === index + 1);
  const allOnes = places.every((place) => place === 1);
  return counts || allOnes ? list('numbered', texts, intro) : null;
}

/** placeOf('b') === placeOf('2') */
const placeOf = (mark: string) =>
  /\d/.test(mark) ? Number(mark) : mark.charCodeAt(0) - 'a'.charCodeAt(0) + 1;

function bullets(lines: readonly string[], intro: string | null): RowsProposal | null {
  const texts: string[] = [];
  for (const line of lines) {
    const text = BULLET_MARK_RE.exec(line)?.[1];
    if (!text) return null;
    texts.push(text);
  }
  const isChecklist = intro && !intro.endsWith(':') && kindForLabel(intro) === 'checklist';
  return list(isChecklist ? 'checklist' : 'bullets', texts, intro);
}
