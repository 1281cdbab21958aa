export type Foe = {
  readonly id: string;
  readonly name: string;
  readonly emoji: string;
  /** The combat level that it takes. */
  readonly level: number;
  /** How hard a bout is. */
  readonly tier: 0 | 1 | 2 | 3 | 4 | 5;
  readonly hp: number;
  readonly xp: number;
  /** The fewest and the most that a win pays. */
  readonly coins: readonly [least: number, most: number];
  /** What each win brings. */
  readonly drop: { readonly item: string; readonly n: number };
  readonly about: string;
};

/** Places name them by their place in this list. */
export const FOES: readonly Foe[] = [
  {
    id: 'goose',
    name: 'Grumpy Goose',
    emoji: '🪿',
    level: 1,
    tier: 0,
    hp: 4,
    xp: 30,
    coins: [3, 8],
    drop: { item: 'twig', n: 2 },
    about: 'Honks. Bites. Won’t say why',
  },
  {
    id: 'raccoon',
    name: 'Bin Raccoon',
    emoji: '🦝',
    level: 12,
    tier: 1,
    hp: 6,
    xp: 70,
    coins: [10, 25],
    drop: { item: 'sausage', n: 2 },
    about: 'Wants your sausages',
  },
  {
    id: 'troll',
    name: 'Bog Troll',
    emoji: '🧌',
    level: 25,
    tier: 2,
    hp: 8,
    xp: 120,
    coins: [25, 50],
    drop: { item: 'iron', n: 2 },
    about: 'Lives under the bridge. Hates the bridge',
  },
  {
    id: 'ghoul',
    name: 'Grumbling Ghoul',
    emoji: '🧟',
    level: 45,
    tier: 3,
    hp: 10,
    xp: 190,
    coins: [50, 90],
    drop: { item: 'cedar', n: 2 },
    about: 'Gets faster the crosser it gets',
  },
  {
    id: 'snowman',
    name: 'Angry Snowman',
    emoji: '☃️',
    level: 55,
    tier: 4,
    hp: 11,
    xp: 240,
    coins: [70, 120],
    drop: { item: 'silver', n: 3 },
    about: 'Mind the icicles on the bar',
  },
  {
    id: 'void',
    name: 'Void Squiggle',
    emoji: '👾',
    level: 70,
    tier: 5,
    hp: 13,
    xp: 320,
    coins: [120, 200],
    drop: { item: 'starstone', n: 2 },
    about: 'Sir Vuvazeruvud’s evil twin. Very fast',
  },
];

export const foeById = (id: string): Foe | undefined => FOES.find((foe) => foe.id === id);
