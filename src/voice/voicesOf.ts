import type { ThemeKind } from '@/theme/catalogue/themeKinds';
import { CLASSIC_VOICES } from './classicVoices';
import { GEM_VOICES } from './gemVoices';
import { PLUS_VOICES } from './plusVoices';
import { SEASONAL_VOICES } from './seasonalVoices';
import type { Voices } from './voiceRow';

/** Functions, so that Metro (`inlineRequires`) evaluates a file only when one of its voices is first needed. */
const VOICES_OF: Readonly<Record<ThemeKind, () => Voices>> = {
  classic: () => CLASSIC_VOICES,
  plus: () => PLUS_VOICES,
  seasonal: () => SEASONAL_VOICES,
  gem: () => GEM_VOICES,
};

/** The voices of a kind. A browser must load them first, and gets undefined until then. */
export const voicesOf = (kind: ThemeKind): Voices | undefined => VOICES_OF[kind]();

/** Resolves when the voices of a kind are loaded, or when loading them has failed. */
export const loadVoices = async (_kind: ThemeKind): Promise<void> => {};

/** Re-renders a view when voices have been loaded. */
export const useLoadedVoices = (): void => {};
