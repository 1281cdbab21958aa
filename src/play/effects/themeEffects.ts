import { own } from '@/model/own';
import type { DecoratedTheme } from '@/theme/catalogue/themeKinds';

export type ChaosMove = 'sprinkle' | 'fly' | 'bounce' | 'run' | 'float';
/** The haptics of a theme's effect. */
export type Buzz = 'rumble' | 'patter' | 'bell' | 'boing' | 'light';

export type ChaosSpec = {
  /** The emoji that flies, or "sprinkles" for coloured strands of sugar. */
  readonly emoji: string;
  /** `squiggle` for themes without an effect of their own. */
  readonly move: ChaosMove | 'squiggle';
  readonly buzz: Buzz;
};

type Effects = readonly [emoji: string, move: ChaosMove, buzz: Buzz, rain: string, token: string];

/** The effects and emoji of each theme. */
const EFFECTS: Readonly<Record<DecoratedTheme, Effects>> = {
  sweetie: ['sprinkles', 'sprinkle', 'patter', '🍩', '🍬'],
  space: ['🚀', 'fly', 'rumble', '🪐', '⭐'],
  bananas: ['🍌', 'bounce', 'boing', '🍌', '🍌'],
  cat: ['🐈', 'run', 'patter', '🐾', '🐟'],
  goal: ['⚽', 'bounce', 'boing', '⚽', '⚽'],
  gamer: ['👾', 'run', 'patter', '👾', '🪙'],
  bigdog: ['💸', 'sprinkle', 'patter', '💰', '💵'],
  fyp: ['👍', 'float', 'light', '👍', '❤️'],
  rose: ['💖', 'float', 'light', '💖', '💖'],
  aussie: ['🦘', 'bounce', 'boing', '🦘', '🪙'],
  butler: ['🛎️', 'float', 'bell', '🎩', '🍵'],
  surfer: ['🏄', 'run', 'rumble', '🌊', '🐚'],
  agent: ['🕵️', 'run', 'patter', '🕶️', '🔑'],
  brb: ['☕', 'float', 'light', '✨', '☕'],
  terminal: ['💾', 'sprinkle', 'patter', '💾', '💾'],
  spooky: ['👻', 'float', 'rumble', '🎃', '🍬'],
  xmas: ['🛷', 'fly', 'bell', '🎁', '🍪'],
  sapphire: ['💎', 'sprinkle', 'bell', '💎', '💎'],
  emerald: ['💚', 'sprinkle', 'bell', '💚', '💎'],
  ruby: ['♦️', 'sprinkle', 'bell', '♦️', '💎'],
  obsidian: ['⚡', 'sprinkle', 'rumble', '🖤', '💎'],
  opal: ['🌈', 'fly', 'bell', '🌈', '💎'],
  royalhotdog: ['🌭', 'fly', 'rumble', '🌭', '🌭'],
  wiggleton: ['🛡️', 'bounce', 'bell', '⚔️', '🪙'],
  halloween: ['🦇', 'fly', 'rumble', '🎃', '🍬'],
  christmas: ['🛷', 'fly', 'bell', '🎄', '🍪'],
  newyear: ['🎆', 'float', 'rumble', '🎆', '✨'],
  july4: ['🎆', 'float', 'rumble', '🎆', '⭐'],
  lunarnewyear: ['🐉', 'fly', 'rumble', '🧧', '🧧'],
  diwali: ['🪔', 'float', 'light', '🪔', '🪔'],
  holi: ['🎨', 'sprinkle', 'patter', '🎨', '🎨'],
  hanukkah: ['🕎', 'float', 'light', '🕎', '🪙'],
  stpatricks: ['🍀', 'sprinkle', 'patter', '☘️', '🪙'],
  thanksgiving: ['🦃', 'run', 'patter', '🦃', '🌽'],
  muertos: ['🌼', 'sprinkle', 'light', '🌼', '🌼'],
  boxingday: ['🎁', 'bounce', 'boing', '🎁', '🎁'],
  ramadan: ['🌙', 'float', 'light', '🌙', '🌙'],
  kwanzaa: ['🕯️', 'float', 'light', '🕯️', '🕯️'],
  summer: ['🏖️', 'run', 'light', '☀️', '🐚'],
  autumn: ['🍂', 'sprinkle', 'light', '🍂', '🍂'],
  winter: ['❄️', 'sprinkle', 'light', '❄️', '❄️'],
  spring: ['🦋', 'float', 'light', '🌸', '🌸'],
};

const SQUIGGLE: ChaosSpec = { emoji: '', move: 'squiggle', buzz: 'boing' };

export function chaosFor(themeId: string): ChaosSpec {
  const effects = own(EFFECTS, themeId);
  if (!effects) return SQUIGGLE;
  const [emoji, move, buzz] = effects;
  return { emoji, move, buzz };
}

const STAR = '⭐';

/** The emoji that rains for a finished list. */
export const rainEmoji = (themeId: string): string => own(EFFECTS, themeId)?.[3] ?? STAR;

/** Whether the theme has a rain of its own. Others throw confetti. */
export const hasOwnRain = (themeId: string): boolean => rainEmoji(themeId) !== STAR;

/** The emoji that drops into the jar for a tick. */
export const jarToken = (themeId: string): string => own(EFFECTS, themeId)?.[4] ?? '🪙';

const CHAOS_ODDS = 1 / 6;

/** Whether a tick plays the theme's effect. `roll` is a random number from 0 to 1. */
export const chaosOnTick = (roll: number, crit: boolean): boolean => crit || roll < CHAOS_ODDS;
