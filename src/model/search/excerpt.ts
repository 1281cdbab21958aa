import { perRecord } from '@/model/perRecord';
import { fold, foldedOrigins } from '@/model/text/fold';
import type { TextRange } from '@/model/text/textRange';
import { characterEnd, characterStart } from '@/model/text/wholeCharacters';

export type Excerpt = { readonly excerpt: string; readonly matches: readonly TextRange[] };

const LONGEST = 120;
/** How much is shown before the word that was found. */
const LEAD_IN = 30;

/** Cached: with the next letter of a query mostly the same notes are found again. */
const foldLines = perRecord((lines: readonly string[]) => lines.map(fold));

/** The line that holds one of the words, else the first one. */
export function lineToShow(lines: readonly string[], words: readonly string[]): string {
  const found = foldLines(lines).findIndex((line) => firstWordIn(line, words) !== undefined);
  return lines[Math.max(found, 0)] ?? '';
}

const firstWordIn = (folded: string, words: readonly string[]) =>
  words.find((word) => folded.includes(word));

/** The part of a line that a search hit shows, with the matches in it. */
export function excerptOf(line: string, words: readonly string[]): Excerpt {
  const excerpt = cutAround(line, words);
  return { excerpt, matches: rangesFor(excerpt, words) };
}

function cutAround(line: string, words: readonly string[]): string {
  if (line.length <= LONGEST) return line;
  const folded = fold(line);
  const word = firstWordIn(folded, words);
  const found = word === undefined ? 0 : (foldedOrigins(line)[folded.indexOf(word)] ?? 0);
  const start = characterStart(line, Math.max(0, found - LEAD_IN));
  const end = characterStart(line, start + LONGEST);
  return `${start > 0 ? '…' : ''}${line.slice(start, end)}…`;
}

/**
 * The ranges of the words in a text, sorted. They are searched in the folded text and translated back to
 * offsets in the text itself.
 *
 *     rangesFor('Ein Café', ['cafe']) // [{ start: 4, end: 8 }]
 */
export function rangesFor(text: string, words: readonly string[]): readonly TextRange[] {
  const folded = fold(text);
  const found = words.flatMap((word) => findWord(word, folded));
  if (found.length === 0) return [];
  const origins = foldedOrigins(text);
  return found
    .map(({ start, end }) => ({
      start: origins[start] ?? 0,
      end: characterEnd(text, (origins[end - 1] ?? 0) + 1),
    }))
    .sort((a, b) => a.start - b.start);
}

function findWord(word: string, folded: string): readonly TextRange[] {
  const places: TextRange[] = [];
  let start = folded.indexOf(word);
  while (start >= 0) {
    const end = start + word.length;
    places.push({ start, end });
    start = folded.indexOf(word, end);
  }
  return places;
}

/** About as much as two lines of a phone hold. */
const IN_SIGHT = 60;

/** The excerpt, begun later when its first match would otherwise be cut off on a phone. */
export function withMatchInSight({ excerpt, matches }: Excerpt): Excerpt {
  const [first] = matches;
  if (!first || first.end <= IN_SIGHT) return { excerpt, matches };
  const start = characterStart(excerpt, Math.max(0, first.start - LEAD_IN));
  const moved = start - 1;
  return {
    excerpt: `…${excerpt.slice(start)}`,
    matches: matches.map((match) => ({ start: match.start - moved, end: match.end - moved })),
  };
}
