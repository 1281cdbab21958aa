// The notice that keeps Today in sight: what it says, and when it is posted.

import { isRowSegment } from '@/model/kinds';
import { titleIsEmpty } from '@/model/notes/emptiness';
import type { Block, DayKey, RowSegment, Segment } from '@/model/records';
import { capitalise } from '@/model/text/capitalise';
import { visibleText } from '@/model/text/inlineMarks';
import { formatTotal, sumAmounts, uncounted } from '@/model/text/money';
import { cutText } from '@/model/text/wholeCharacters';

export const TOP_OF_MIND_BODY = 'Nothing yet. Tap to start today ✏️';

/** How many characters fit on one line of a phone's notifications. */
const MAX_BODY = 44;
const MORE = ' and more';

const clean = (raw: string) => visibleText(raw).replace(/\s+/g, ' ').trim();
const isWritten = ({ text }: { readonly text: string }) => text.trim() !== '';

/** The note's title, else the first line of its text. Empty for a list without a title. */
export function titleOrText({ title, segments }: Pick<Block, 'title' | 'segments'>): string {
  if (!titleIsEmpty(title)) return visibleText(title.trim());
  const text = segments.find((segment) => segment.type === 'text' && isWritten(segment));
  if (text?.type !== 'text') return '';
  const [firstLine = ''] = text.text.trim().split('\n', 1);
  return visibleText(firstLine).replace(/:\s*$/, '');
}

/** What a note is about, in few words each: the open items of its lists, its places, its totals. */
export function notePieces(block: Block): string[] {
  const pieces = block.segments.flatMap((segment) => segmentPieces(segment, block));
  const isList = block.segments.some(
    ({ type }) =>
      type === 'checklist' || type === 'bullets' || type === 'numbered' || type === 'timeline',
  );
  // A list without open items is left out, its title too.
  if (pieces.length > 0 || isList) return pieces;
  return [clean(titleOrText(block))].filter(Boolean);
}

function segmentPieces(segment: Segment, block: Block): string[] {
  if (isRowSegment(segment)) return rowPieces(segment, block);
  if (segment.type === 'location') {
    return [clean(segment.name) || clean(segment.address)].filter(Boolean);
  }
  if (segment.type === 'link' && segment.url)
    return [clean(segment.title ?? '') || clean(segment.url)];
  return [];
}

function rowPieces(segment: RowSegment, block: Block): string[] {
  switch (segment.type) {
    case 'log':
      return [];
    case 'sum': {
      const amounts = segment.items.map(({ amount }) => amount);
      if (!amounts.some((amount) => amount.trim())) return [];
      // Amounts that can't be added up are listed behind the total: they are still to be paid.
      const sum = [formatTotal(sumAmounts(amounts)), ...uncounted(amounts)].join(' + ');
      return [`${clean(titleOrText(block)) || 'Total'} ${sum}`];
    }
    case 'tally':
      return segment.items.filter(isWritten).map(({ text, count }) => `${clean(text)} ${count}`);
    case 'checklist':
      return segment.items
        .filter((item) => !item.done && isWritten(item))
        .map(({ text }) => clean(text));
    default:
      return segment.items.filter(isWritten).map(({ text }) => clean(text));
  }
}

/** topOfMindSummary of a list with milk and eggs // 'Milk, Eggs' */
export function topOfMindSummary(notes: readonly Block[]): string {
  const byWords = new Map<string, string>();
  for (const piece of notes.flatMap(notePieces)) {
    const words = piece.toLowerCase();
    if (piece && !byWords.has(words)) byWords.set(words, capitalise(piece));
  }
  const pieces = [...byWords.values()];
  const [first] = pieces;
  if (first === undefined) return TOP_OF_MIND_BODY;

  const fitting = pieces.findIndex(
    (_, index) => joined(pieces, index + 1).length > roomFor(index === pieces.length - 1),
  );
  if (fitting < 0) return joined(pieces, pieces.length);
  if (fitting > 0) return joined(pieces, fitting) + MORE;
  const isAll = pieces.length === 1;
  return `${cutText(first, roomFor(isAll) - 1).trimEnd()}…${isAll ? '' : MORE}`;
}

const joined = (pieces: readonly string[], count: number) => pieces.slice(0, count).join(', ');
const roomFor = (isAll: boolean) => (isAll ? MAX_BODY : MAX_BODY - MORE.length);

export type TopOfMindInput = {
  readonly enabled: boolean;
  readonly todayHasContent: boolean;
  readonly today: DayKey;
  /** The notice is on the phone's list now. */
  readonly presented: boolean;
  readonly postedDay: DayKey | null;
  readonly postedSummary: string | null;
  readonly summary: string;
  /** The day whose notice the user has put away. */
  readonly handledDay: DayKey | null;
};

export type TopOfMindDecision =
  | { readonly kind: 'remove' | 'none' }
  | { readonly kind: 'post'; readonly postedDay: DayKey; readonly summary: string };

export function decideTopOfMind(input: TopOfMindInput): TopOfMindDecision {
  const { today, presented, summary } = input;
  if (!input.enabled || !input.todayHasContent || input.handledDay === today) {
    return { kind: presented ? 'remove' : 'none' };
  }
  if (presented && input.postedDay === today && input.postedSummary === summary) {
    return { kind: 'none' };
  }
  return { kind: 'post', postedDay: today, summary };
}
