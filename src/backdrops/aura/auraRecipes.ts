import { own } from '@/model/own';
import type { ThemeOf } from '@/theme/catalogue/themeKinds';

export type AuraRecipe =
  | 'glow'
  | 'stars'
  | 'grid'
  | 'crt'
  | 'stripes'
  | 'scan'
  | 'sprinkles'
  | 'rays'
  | 'waves'
  | 'sunset'
  | 'dots'
  | 'hearts'
  | 'paws'
  | 'pinstripes';

/** Seasonal and gem themes only glow. */
const AURA_RECIPES: Readonly<Record<ThemeOf<'plus'>, readonly AuraRecipe[]>> = {
  fyp: ['glow', 'dots'],
  rose: ['glow', 'hearts'],
  gamer: ['grid', 'glow'],
  bigdog: ['glow', 'pinstripes'],
  bananas: ['rays'],
  aussie: ['sunset'],
  cat: ['paws'],
  butler: ['pinstripes'],
  goal: ['stripes'],
  brb: ['dots', 'glow'],
  surfer: ['waves', 'glow'],
  agent: ['scan'],
  sweetie: ['sprinkles'],
  space: ['glow', 'stars'],
  terminal: ['crt'],
};

const GLOW: readonly AuraRecipe[] = ['glow'];

/** The layers behind Today in a theme with decorations, from back to front. */
export const auraRecipes = (themeId: string): readonly AuraRecipe[] =>
  own(AURA_RECIPES, themeId) ?? GLOW;

const ABOVE_FADE: ReadonlySet<AuraRecipe> = new Set(['glow', 'sunset', 'waves']);

/** The layers with the fade between them that keeps patterns away from the top of the window. */
export const auraLayers = (recipes: readonly AuraRecipe[]): readonly (AuraRecipe | 'fade')[] => [
  ...recipes.filter((recipe) => !ABOVE_FADE.has(recipe)),
  'fade',
  ...recipes.filter((recipe) => ABOVE_FADE.has(recipe)),
];
