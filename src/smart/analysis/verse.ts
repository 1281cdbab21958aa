import { atStart } from '@/model/text/wordPattern';
import { VERSE_OPENERS } from '@/smart/vocabulary/prose';
import { isLetter, isSong } from './keepOut';
import { IMPERATIVE_RE } from './listKind';
import { isMarked } from './markedLines';
import { words } from './textShape';

const VERSE_OPENER_RE = atStart(VERSE_OPENERS);
const ARTICLE_RE = /\b(?:the|an?)\b/i;
/** A subject and its verb, as in 'a frog leaps in'. */
const CLAUSE_RE = /\b(?:the|an?)\s+\w+\s+\w+s\s+(?:in|on|up|over|down|by|at|into|away|out|off)\b/i;

/** A line that is never an item of a list: 'like a bird', 'a frog leaps in'. */
export const isVerseLine = (line: string) => VERSE_OPENER_RE.test(line) || CLAUSE_RE.test(line);

/** Whether it is a poem: at least half of the lines have several words with an article, and aren't tasks. */
export function isVerse(lines: readonly string[]): boolean {
  const verses = lines.filter(
    (line) => words(line) >= 4 && ARTICLE_RE.test(line) && !IMPERATIVE_RE.test(line),
  );
  return verses.length > 0 && verses.length * 2 >= lines.length;
}

const NOTED_RE = /[\d@]|:\s*\S/;

/** Short lines that look like verses, without any number, mark or task. */
export function isPoem(lines: readonly string[]): boolean {
  const mayBe =
    lines.length >= 3 &&
    lines.every((line) => words(line) <= 10 && !NOTED_RE.test(line) && !isMarked(line)) &&
    !isLetter(lines) &&
    !lines.some((line) => IMPERATIVE_RE.test(line));
  return (
    mayBe &&
    (isSong(lines) ||
      lines.slice(1).some(isVerseLine) ||
      isVerse(lines) ||
      lines.some((line, index) => line.endsWith(',') && /^\p{Ll}/u.test(lines[index + 1] ?? '')) ||
      lines.every((line) => line === line.toLowerCase()))
  );
}
