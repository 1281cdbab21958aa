import {
  choice,
  count,
  flag,
  listOf,
  mapOf,
  maybe,
  record,
  text,
  texts,
  time,
  whole,
} from '@/model/settings/fields';

const skill = choice(
  'woodcutting',
  'fishing',
  'mining',
  'cooking',
  'crafting',
  'farming',
  'combat',
);
export type GameSkill = typeof skill.first;

const plot = record({ seed: maybe(text()), at: time() });
// A damaged plot becomes an empty one.
const farm = listOf({ read: (value) => plot.read(value) ?? plot.first });

/** The whole save of the role-playing game. It travels as one value. */
export const gameSave = record({
  xp: record({
    woodcutting: count(),
    fishing: count(),
    mining: count(),
    cooking: count(),
    crafting: count(),
    farming: count(),
    combat: count(),
  }),
  /** The bag: item id to how many. */
  bank: mapOf(count()),
  owned: texts(),
  /** Gear slot to the id of the gear worn there. */
  worn: mapOf(text()),
  actions: count(),
  /** The number of actions from which the next event is due. */
  nextEventAt: count(15),
  target: mapOf({ read: (value) => value }),
  /** The skill trained last. */
  last: skill,
  coins: count(),
  /** What was ever found, each by its kind and id. */
  found: texts(),
  pets: texts(),
  /** The pet that follows the hero. */
  pet: maybe(text()),
  /** The farm. */
  plots: {
    first: [plot.first, plot.first, plot.first],
    read: (value) => {
      const plots = farm.read(value);
      return plots?.length ? plots : undefined;
    },
  } satisfies typeof farm,
  /** What the inn asks for today. */
  quests: record({
    day: text(),
    list: listOf(
      whole({ item: text(), n: count(), coins: count(), skill, xp: count(), done: flag(false) }),
    ),
    bonus: flag(false),
  }),
  /** The hat that the merchant offers for a while. */
  merchant: maybe(whole({ item: text(), price: count(), until: time() })),
  playMs: count(),
});

export type GameSave = typeof gameSave.first;

/** The save of a game never played. */
export const NO_WIGGLETON = gameSave.first;

/** The whole save from whatever is stored: missing, partial or older. */
export const normalize = (stored: unknown): GameSave => gameSave.read(stored) ?? NO_WIGGLETON;
