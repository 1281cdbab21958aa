import type { Draw } from '@/model/draws';
import { add, earnCoins, logFound } from './belongings';
import { type Bout, boutOver } from './bout';
import { foeById } from './foes';
import type { GameSave } from './gameSave';
import { toolTier } from './gear';
import { levelOf } from './levels';
import type { PlaceId } from './places';
import { type ActionResult, countAction, inVain, refused, reward } from './reward';

export type FightResult = ActionResult & { readonly coins: number };

/** What a finished bout pays. Against a foe above the hero's level none should begin: it is refused. */
export function fight(
  save: GameSave,
  foeId: string,
  bout: Bout,
  place: PlaceId,
  rand: Draw,
): FightResult {
  const foe = foeById(foeId);
  if (!foe || levelOf(save.xp.combat) < foe.level) return { ...refused(save), coins: 0 };
  const counted = countAction(save, 'combat');
  if (boutOver(bout) !== 'won') return { ...inVain(counted, place, rand), coins: 0 };
  const { item, n } = foe.drop;
  const [least, most] = foe.coins;
  const coins = least + Math.floor(rand() * (most - least + 1));
  const isNeat = bout.strikes > 0 && bout.perfects * 2 >= bout.strikes;
  const xp = Math.round(foe.xp * (isNeat ? 1.5 : 1) * (1 + 0.1 * toolTier(save, 'combat')));
  const game = { ...earnCoins(counted, coins), bank: add(save.bank, item, n) };
  const logged = logFound(logFound(game, `foe:${foeId}`), `item:${item}`);
  return { ...reward(logged, { skill: 'combat', xp, item, gemScale: 0.4 }, place, rand), coins };
}
