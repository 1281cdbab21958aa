import { type Draw, drawsOf, shuffled } from '@/model/draws';
import { drawGem, type FoundGem } from '@/model/play/gems';
import type { DayKey } from '@/model/records';
import { add, earnCoins, held, logFound } from './belongings';
import { gainXp } from './gainXp';
import type { GameSave, GameSkill } from './gameSave';
import { itemInfo } from './items';
import { levelOf } from './levels';
import type { SkillLevel } from './skills';

type DailyQuests = GameSave['quests'];
type Quest = DailyQuests['list'][number];

/** What the innkeeper may ask for, with the skill that is paid and the level it takes. */
const QUEST_TEMPLATES: readonly (readonly [item: string, skill: GameSkill, level: number])[] = [
  ['twig', 'woodcutting', 1],
  ['oak', 'woodcutting', 10],
  ['maple', 'woodcutting', 25],
  ['minnow', 'fishing', 1],
  ['trout', 'fishing', 12],
  ['salmon', 'fishing', 28],
  ['pebble', 'mining', 1],
  ['copper', 'mining', 8],
  ['iron', 'mining', 22],
  ['hotdog', 'cooking', 1],
  ['cooked_minnow', 'cooking', 1],
  ['cheesy_potatoes', 'cooking', 5],
  ['cooked_trout', 'cooking', 14],
  ['potato', 'farming', 1],
  ['carrot', 'farming', 10],
];
const QUESTS_A_DAY = 3;

function questsFor(day: DayKey, save: GameSave): DailyQuests {
  const draw = drawsOf(`q${day}`);
  const possible = QUEST_TEMPLATES.filter(([, skill, level]) => levelOf(save.xp[skill]) >= level);
  const list = shuffled(possible, draw)
    .slice(0, QUESTS_A_DAY)
    .map(([item, skill, level]): Quest => {
      const n = 3 + Math.floor(6 * draw());
      const coins = Math.max(10, Math.round(n * 2.5 * itemInfo(item).value));
      return { item, n, coins, skill, xp: 15 * n + 4 * level, done: false };
    });
  return { day, list, bonus: false };
}

/** The save with today's requests. It is the same save when it has them, and is to be stored when not. */
export const boardToday = (save: GameSave, today: DayKey): GameSave =>
  save.quests.day === today && save.quests.list.length > 0
    ? save
    : { ...save, quests: questsFor(today, save) };

const CHEST_COINS = 150;
const CHEST_GEM_SCALE = 4;

export type HandIn = {
  readonly game: GameSave;
  /** Whether the request was there, open, and all of it in the bag. */
  readonly ok: boolean;
  /** Whether this was the last one, which the chest is for. */
  readonly bonus: boolean;
  readonly gem: FoundGem | null;
  readonly levelUp: SkillLevel | null;
};

/** Brings the innkeeper what the request at this place of the list asks for. */
export function handIn(save: GameSave, index: number, rand: Draw): HandIn {
  const { quests } = save;
  const quest = quests.list[index];
  if (!quest || quest.done || held(save, quest.item) < quest.n) {
    return { game: save, ok: false, bonus: false, gem: null, levelUp: null };
  }
  const { item, n, coins, skill, xp } = quest;
  const list = quests.list.with(index, { ...quest, done: true });
  const bonus = !quests.bonus && list.every(({ done }) => done);
  const paid = earnCoins(save, coins + (bonus ? CHEST_COINS : 0));
  const { game, levelUp } = gainXp(
    {
      ...paid,
      bank: add(save.bank, item, -n),
      quests: { ...quests, list, bonus: quests.bonus || bonus },
    },
    skill,
    xp,
  );
  return {
    game: logFound(game, 'quest:done'),
    ok: true,
    bonus,
    gem: bonus ? drawGem(rand(), CHEST_GEM_SCALE) : null,
    levelUp: levelUp ? { skill, level: levelUp } : null,
  };
}
