import { own } from '@/model/own';
import type { GameSave, GameSkill } from './gameSave';
import { type Gear, RECIPES, type ToolSlot } from './recipes';
import { SKILLS } from './skills';

/** A hat that is sold. */
export type PricedHat = Gear & { readonly price: number };

const hat = (id: string, name: string, emoji: string): Gear => ({
  id,
  name,
  emoji,
  slot: 'hat',
  tier: 0,
});
const priced = (id: string, name: string, emoji: string, price: number): PricedHat => ({
  ...hat(id, name, emoji),
  price,
});

/** Hats that are found, and the cape of each skill at 99. */
const SPECIAL_GEAR: readonly Gear[] = [
  hat('party_hat', 'Party hat', '🥳'),
  hat('frog_crown', 'Frog crown', '🐸'),
  hat('cone_hat', 'Traffic cone', '🚧'),
  hat('propeller_cap', 'Propeller cap', '🧢'),
  hat('umbrella_hat', 'Umbrella hat', '☂️'),
  ...SKILLS.map(
    ({ id, name }): Gear => ({
      id: `cape99_${id}`,
      name: `${name} cape (99)`,
      emoji: '🏆',
      slot: 'cape',
      tier: 5,
    }),
  ),
];

/** Two of these are on the shelf each day. */
export const SHOP_GEAR: readonly PricedHat[] = [
  priced('wizard_hat', 'Wizard hat', '🧙', 900),
  priced('top_hat', 'Top hat', '🎩', 400),
  priced('pirate_hat', 'Pirate hat', '🏴‍☠️', 700),
  priced('cowboy_hat', 'Cowboy hat', '🤠', 500),
  priced('bucket_hat', 'Bucket', '🪣', 60),
  priced('shades', 'Cool shades', '🕶️', 250),
];

/** Only the travelling merchant has these. */
export const MERCHANT_HATS: readonly PricedHat[] = [
  priced('crown_gold', 'Golden crown', '👑', 1500),
  priced('halo', 'Halo', '😇', 1200),
  priced('viking_helm', 'Horned helm', '⚔️', 800),
];

/** All there is, in the order of the collection log. */
export const ALL_GEAR: readonly Gear[] = [
  ...RECIPES.map(({ gives }) => gives),
  ...SPECIAL_GEAR,
  ...SHOP_GEAR,
  ...MERCHANT_HATS,
];

export const gearById = (id: string): Gear | undefined => ALL_GEAR.find((gear) => gear.id === id);

/** Puts a piece on, or takes it off when it is worn. */
export function wear(save: GameSave, gearId: string): GameSave {
  const gear = gearById(gearId);
  if (!gear || !save.owned.includes(gearId)) return save;
  const { [gear.slot]: worn, ...others } = save.worn;
  return { ...save, worn: worn === gearId ? others : { ...others, [gear.slot]: gearId } };
}

const TOOL_SLOT: Readonly<Partial<Record<GameSkill, ToolSlot>>> = {
  woodcutting: 'axe',
  fishing: 'rod',
  mining: 'pick',
  combat: 'sword',
};

/** The tool worn for a skill, if it has one. */
function toolFor(save: Pick<GameSave, 'worn'>, skill: GameSkill): Gear | undefined {
  const slot = TOOL_SLOT[skill];
  const worn = slot && own(save.worn, slot);
  return worn === undefined ? undefined : gearById(worn);
}

/** From 0, without a tool, to 4. */
export const toolTier = (save: Pick<GameSave, 'worn'>, skill: GameSkill): number =>
  toolFor(save, skill)?.tier ?? 0;
