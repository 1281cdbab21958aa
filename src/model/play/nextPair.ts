import type { DayKey } from '@/model/records';
import type { CrazyWidgets } from './crazyWidgets';

/** The small games below Today's notes. */
export const GAMES = ['geodes', 'fidgets', 'pet', 'whack', 'stopwatch', 'race'] as const;
/** The cards there. */
export const CARDS = [
  'news',
  'ball',
  'fortune',
  'peel',
  'weather',
  'ticks',
  'dice',
  'hotdog',
] as const;

export type GameId = (typeof GAMES)[number];
export type CardId = (typeof CARDS)[number];

type Memory = Pick<CrazyWidgets, 'pair' | 'geodesDay'>;
type Dealt = { readonly pair: readonly [game: GameId, card: CardId]; readonly mem: Memory };

/** Deals a game and a card, neither of them the last one. Each day begins with a geode. */
export function nextPair(
  { pair: last, geodesDay }: Memory,
  today: DayKey,
  rand: () => number = Math.random,
): Dealt {
  const game = geodesDay === today ? another(GAMES, last?.[0], rand) : 'geodes';
  const pair = [game, another(CARDS, last?.[1], rand)] as const;
  return { pair, mem: { pair, geodesDay: game === 'geodes' ? today : geodesDay } };
}

function another<T>(ids: readonly T[], last: unknown, rand: () => number): T {
  const others = ids.filter((id) => id !== last);
  return others[Math.floor(rand() * others.length) % others.length] as T;
}
