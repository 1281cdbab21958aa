import { blockPlainText } from '@/model/notes/plainText';
import { own } from '@/model/own';
import { perRecord } from '@/model/perRecord';
import type { Block, Millis, NoteData } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { addDays, dayKeyFor } from '@/model/time/dayKey';
import { formatDaySeen, formatTime } from '@/model/time/formatDay';
import { possibleTime } from './pageOrder';
import { pageBlocks } from './pages';

// What lists of pages show of a page: its length, its last edit and its first words.

const WORDS_A_MINUTE = 200;

/** A piece between blanks and style markers; a hyphenated word counts as two. */
const PIECE_RE = /[^\s*=_~`#>|-]+/g;
const WORD_CHARACTER_RE = /[\p{L}\p{N}]/u;

export type PageStats = { readonly words: number; readonly minutes: number };

/** The number of words, and the minutes it takes to read them. */
export function pageStats(data: NoteData, pageId: string): PageStats {
  const page = own(data.pages, pageId);
  const heading = page ? countWords(`${page.title}\n${page.subtitle}`) : 0;
  const words = pageBlocks(data, pageId).reduce((sum, block) => sum + wordsOn(block), heading);
  const minutes = words === 0 ? 0 : Math.max(1, Math.round(words / WORDS_A_MINUTE));
  return { words, minutes };
}

function countWords(text: string): number {
  const pieces = text.match(PIECE_RE) ?? [];
  return pieces.filter((piece) => WORD_CHARACTER_RE.test(piece)).length;
}

/** Cached for each note, since it is asked for with every typed character. */
const wordsOn = perRecord((block: Block) => countWords(`${block.title}\n${blockPlainText(block)}`));

/** The latest change to the page or to one of its notes. */
export function pageEditedAt(data: NoteData, pageId: string): Millis {
  const page = own(data.pages, pageId);
  if (!page) return 0;
  return [page, ...pageBlocks(data, pageId)].reduce(
    (latest, { updatedAt }) => Math.max(latest, possibleTime(updatedAt)),
    possibleTime(page.createdAt),
  );
}

/**
 * The first words on the page, in one line, or "Locked".
 *
 *     pageSnippet(data, id) // 'Packing: Tent · Stove · Map'
 */
export function pageSnippet(data: NoteData, pageId: string): string {
  if (own(data.pages, pageId)?.locked) return 'Locked';
  for (const block of pageBlocks(data, pageId)) {
    const title = visibleText(block.title).trim();
    const text = inOneLine(blockPlainText(block));
    if (text) return title ? `${title}: ${text}` : text;
    if (title) return title;
  }
  return '';
}

const inOneLine = (text: string) =>
  text
    .split('\n')
    .map((line) => line.trim())
    .filter((line) => line !== '')
    .join(' · ');

/** 'Edited 9:41 AM', 'Edited yesterday', 'Edited 3 March' or 'Edited 3 March 2025' */
export function editedText(editedAt: Millis, now: Millis | Date): string {
  const day = dayKeyFor(editedAt);
  const today = dayKeyFor(now);
  if (day === today) return `Edited ${formatTime(editedAt)}`;
  return day === addDays(today, -1) ? 'Edited yesterday' : `Edited ${formatDaySeen(today, day)}`;
}
