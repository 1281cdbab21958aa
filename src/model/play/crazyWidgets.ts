import { isText } from '@/model/exchange/checkValues';
import { checked, count, mapOf, maybe, maybeDay, record } from '@/model/settings/fields';

/** What the games and cards on Today remember. */
export const crazyWidgets = record({
  /** The game and the card that are dealt. */
  pair: maybe(
    checked<readonly [game: string, card: string]>(
      (value) => Array.isArray(value) && value.length === 2 && value.every(isText),
    ),
  ),
  geodesDay: maybeDay(),
  petSeen: maybeDay(),
  fortuneDay: maybeDay(),
  peelDay: maybeDay(),
  /** Game id to the best result. */
  bests: mapOf(count()),
});

export type CrazyWidgets = typeof crazyWidgets.first;
