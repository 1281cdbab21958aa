import type { ThemeKind } from '@/theme/catalogue/themeKinds';
import { CLASSIC_VOICES } from './classicVoices';
import { GEM_VOICES } from './gemVoices';
import { PLUS_VOICES } from './plusVoices';
import { SEASONAL_VOICES } from './seasonalVoices';
import type { Voices } from './voiceRow';

/** Loaded as the themes' colours are: a file when one of its voices first speaks. */
const VOICES_OF: Readonly<Record<ThemeKind, () => Voices>> = {
  classic: () => CLASSIC_VOICES,
  plus: () => PLUS_VOICES,
  seasonal: () => SEASONAL_VOICES,
  gem: () => GEM_VOICES,
};

/** The voices of a kind, unless they are still on their way. A phone has them at hand. */
export const voicesOf = (kind: ThemeKind): Voices | undefined => VOICES_OF[kind]();

/** Settles once the voices of a kind are there, or can't be had for now. */
export const bringVoices = async (_kind: ThemeKind): Promise<void> => {};

/** Draws a view again when voices arrive. */
export const useArrivals = (): void => {};
