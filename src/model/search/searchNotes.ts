import { recordsWhere } from '@/model/layeredMap';
import { groupBy } from '@/model/lists';
import { perRecord } from '@/model/perRecord';
import type { Block, NoteData } from '@/model/records';
import { isSameList } from '@/model/stableList';
import { searchWords } from '@/model/text/fold';
import { type Excerpt, excerptOf, lineToShow } from './excerpt';
import { matchesFilter } from './matchesFilter';
import { bodyLines, noteText, textOfAll } from './noteText';

export type NoteHit = Excerpt & {
  readonly block: Block;
  readonly title: string;
  /** Orders the hits of one day: those found by their title first, then the newest. */
  readonly score: number;
};

/** Without notes on pages, which `searchPages` finds, and without the stubs of moved notes. */
const dayNotes = recordsWhere((block: Block) => !block.pageId && !block.movedTo);

/** The last result of `byDay`. A day with the same notes keeps its list, and `textOfAll` its cache. */
let lastDays: ReadonlyMap<string, readonly Block[]> = new Map();

/** The notes by day, the latest day first: a search that finds enough there skips the others. */
const byDay = perRecord((notes: readonly Block[]): readonly (readonly Block[])[] => {
  const listed = [...groupBy(notes, ({ dayKey }) => dayKey)].map(([dayKey, day]) => {
    const before = lastDays.get(dayKey);
    return [dayKey, before && isSameList(before, day) ? before : day] as const;
  });
  lastDays = new Map(listed);
  return listed.sort(([a], [b]) => (a < b ? 1 : -1)).map(([, day]) => day);
});

/** The notes of days that hold every word of the query, the latest day first. */
export function searchNotes(
  data: NoteData,
  query: string,
  limit = 60,
  filter?: string,
): readonly NoteHit[] {
  const words = searchWords(query);
  if (words.length === 0 && !filter) return [];
  const found: Scored[] = [];
  for (const notes of byDay(dayNotes(data.blocks))) {
    if (found.length >= limit) break;
    const text = textOfAll(notes);
    if (!words.every((word) => text.includes(word))) continue;
    const ofDay: Scored[] = [];
    for (const block of notes) {
      const score = scoreOf(block, words);
      if (score === undefined || (filter && !matchesFilter(block, filter))) continue;
      ofDay.push({ block, score });
    }
    found.push(...ofDay.sort((a, b) => b.score - a.score));
  }
  return found.slice(0, limit).map((hit) => toHit(hit, words));
}

type Scored = Pick<NoteHit, 'block' | 'score'>;

const TITLE_BONUS = 2;
/** Makes any time of creation less than 1. */
const SCALE = 1e13;

/** Undefined when a word is missing, or when there is nothing to show. */
function scoreOf(block: Block, words: readonly string[]): number | undefined {
  const { folded, titleEnd } = noteText(block);
  if (!folded && !matchesFilter(block, 'photos')) return undefined;
  let bonus = 0;
  for (const word of words) {
    const place = folded.indexOf(word);
    if (place < 0) return undefined;
    if (place < titleEnd) bonus = TITLE_BONUS;
  }
  return bonus + block.createdAt / SCALE;
}

const toHit = ({ block, score }: Scored, words: readonly string[]): NoteHit => ({
  block,
  title: block.title,
  score,
  ...excerptOf(lineToShow(bodyLines(block), words), words),
});
