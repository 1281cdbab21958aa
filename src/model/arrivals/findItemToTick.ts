import { own } from '@/model/own';
import type { DayKey, ListItem, NoteData } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';

export type TickTarget = {
  readonly blockId: string;
  readonly segId: string;
  readonly itemId: string;
  readonly text: string;
};

const APOSTROPHE_RE = /['’]/g;
const NOT_A_WORD_RE = /[^\p{L}\p{N}\s]/gu;
const FILLER_RE = /\b(?:the|a|an|some|my|off)\b/g;
const SPACES_RE = /\s+/g;

/** normalize('The **milk**!') // 'milk' */
const normalize = (text: string) =>
  visibleText(text)
    .toLowerCase()
    .replace(APOSTROPHE_RE, '')
    .replace(NOT_A_WORD_RE, ' ')
    .replace(FILLER_RE, ' ')
    .replace(SPACES_RE, ' ')
    .trim();

/** With a lower score, two texts have too little in common. */
const LEAST_SCORE = 25;

function score(item: string, wanted: string): number {
  if (item === wanted) return 100;
  if (item.includes(wanted) || wanted.includes(item)) {
    const [shorter = 0, longer = 1] = [item.length, wanted.length].sort((a, b) => a - b);
    return 60 + (20 * shorter) / longer;
  }
  const words = item.split(' ');
  const wantedWords = new Set(wanted.split(' '));
  const shared = words.filter((word) => wantedWords.has(word)).length;
  return (50 * shared) / Math.max(words.length, wantedWords.size);
}

/**
 * The open checklist item that matches a few words best, among the day's notes and then those of
 * `moreIds`.
 *
 *     findItemToTick(data, today, 'the milk') // 'Milk', or else 'Oat milk'
 */
export function findItemToTick(
  { blocks, days }: NoteData,
  dayKey: DayKey,
  text: string,
  moreIds: readonly string[] = [],
): TickTarget | undefined {
  const wanted = normalize(text);
  if (wanted === '') return undefined;
  let best: TickTarget | undefined;
  let bestScore = 0;
  const ids = [...(own(days, dayKey) ?? []), ...moreIds];
  for (const { blockId, segId, item } of openItems(blocks, ids)) {
    const name = normalize(item.text);
    const points = name === '' ? 0 : score(name, wanted);
    if (points < LEAST_SCORE || points <= bestScore) continue;
    bestScore = points;
    best = { blockId, segId, itemId: item.id, text: item.text };
  }
  return best;
}

type Place = { readonly blockId: string; readonly segId: string; readonly item: ListItem };

const openItems = (blocks: NoteData['blocks'], ids: readonly string[]): readonly Place[] =>
  ids.flatMap((blockId) =>
    (own(blocks, blockId)?.segments ?? []).flatMap((segment) =>
      segment.type === 'checklist'
        ? segment.items
            .filter(({ done }) => !done)
            .map((item) => ({ blockId, segId: segment.id, item }))
        : [],
    ),
  );
