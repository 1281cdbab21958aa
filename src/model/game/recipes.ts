/** What is worn, one piece in each slot. */
export type GearSlot = 'hat' | 'body' | 'cape' | 'boots' | ToolSlot;
export type ToolSlot = 'axe' | 'rod' | 'pick' | 'sword';

export type Gear = {
  readonly id: string;
  readonly name: string;
  readonly emoji: string;
  readonly slot: GearSlot;
  /** From 0, for gear that is only funny, to 5. A tool of a higher tier makes its skill easier. */
  readonly tier: number;
};

/** Gear that the forge makes. */
export type Recipe = {
  /** The id of the gear that it makes. */
  readonly id: string;
  /** The crafting level that it takes. */
  readonly level: number;
  /** Item id to how many. */
  readonly needs: Readonly<Record<string, number>>;
  readonly xp: number;
  readonly gives: Gear;
};

const recipe = (
  level: number,
  needs: Recipe['needs'],
  xp: number,
  [id, name, emoji, slot, tier]: readonly [string, string, string, GearSlot, number],
): Recipe => ({ id, level, needs, xp, gives: { id, name, emoji, slot, tier } });

const TOOLS = [
  ['axe', 'axe', '🪓'],
  ['rod', 'rod', '🎣'],
  ['pick', 'pickaxe', '⛏️'],
  ['sword', 'sword', '🗡️'],
] as const;

const toolSet = (tier: number, level: number, metal: string, word: string, wood: string) =>
  TOOLS.map(([slot, name, emoji]) =>
    recipe(level, { [metal]: 3 + tier, [wood]: 2 }, 30 + 40 * tier, [
      `${metal}_${slot}`,
      `${word} ${name}`,
      emoji,
      slot,
      tier,
    ]),
  );

export const RECIPES: readonly Recipe[] = [
  recipe(1, { twig: 3 }, 15, ['twig_crown', 'Twig crown', '👑', 'hat', 1]),
  recipe(3, { pebble: 4 }, 20, ['pebble_boots', 'Pebble boots', '🥾', 'boots', 1]),
  ...toolSet(1, 5, 'copper', 'Copper', 'twig'),
  recipe(8, { oak: 4, twig: 2 }, 40, ['leaf_cape', 'Leaf cape', '🍃', 'cape', 1]),
  recipe(15, { trout: 4 }, 55, ['scale_vest', 'Fish-scale vest', '🦺', 'body', 2]),
  ...toolSet(2, 20, 'iron', 'Iron', 'oak'),
  recipe(26, { maple: 4, iron: 2 }, 80, ['maple_boots', 'Maple boots', '👢', 'boots', 2]),
  recipe(30, { hotdog: 5 }, 70, ['chef_hat', 'Chef’s hat', '👨‍🍳', 'hat', 2]),
  ...toolSet(3, 40, 'silver', 'Silver', 'maple'),
  recipe(44, { silver: 5 }, 120, ['silver_helm', 'Silver helm', '⛑️', 'hat', 3]),
  recipe(55, { cedar: 5, silver: 3 }, 160, ['royal_cape', 'Royal cape', '🧣', 'cape', 3]),
  ...toolSet(4, 65, 'starstone', 'Starstone', 'cedar'),
  recipe(75, { starstone: 6, starwood: 4 }, 260, [
    'star_armour',
    'Starlight armour',
    '🛡️',
    'body',
    4,
  ]),
  recipe(85, { glowfin: 5, starwood: 5 }, 320, ['glow_cape', 'Glowing cape', '🌌', 'cape', 4]),
];
