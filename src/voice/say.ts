import { own } from '@/model/own';
import type { Settings } from '@/model/settings';
import { useNotes } from '@/state/useNotes';
import { DEFAULT_THEME } from '@/theme/catalogue/defaultTheme';
import { wornTheme } from '@/theme/catalogue/themeById';
import { THEME_KINDS, type ThemeKind } from '@/theme/catalogue/themeKinds';
import { CLASSIC_VOICES } from './classicVoices';
import { DEFAULT_VOICE } from './defaultVoice';
import { GEM_VOICES } from './gemVoices';
import { PLUS_VOICES } from './plusVoices';
import { SEASONAL_VOICES } from './seasonalVoices';
import { fill, type Voice, type VoiceKey, type VoiceValues } from './voice';

/** Loaded as the themes' colours are: a file when one of its voices first speaks. */
const VOICES_OF: Readonly<Record<ThemeKind, () => Readonly<Record<string, Voice>>>> = {
  classic: () => CLASSIC_VOICES,
  plus: () => PLUS_VOICES,
  seasonal: () => SEASONAL_VOICES,
  gem: () => GEM_VOICES,
};

/** A theme's own voice while fun extras are on, else the default one. */
export function voiceFor(themeId: string, funExtras: boolean): Voice {
  const kind = funExtras && themeId !== DEFAULT_THEME.id && own(THEME_KINDS, themeId);
  return (kind && own(VOICES_OF[kind](), themeId)) || DEFAULT_VOICE;
}

/**
 * A line in the voice of the worn theme, for everything that isn't a view.
 *
 *     say('scheduled', { when: 'every Monday' })
 */
export function say(key: VoiceKey, values?: VoiceValues): string {
  return fill(voiceInForce(useNotes.getState().settings).lines[key], values);
}

/** The voice of the worn theme, for views. */
export function useVoice(): Voice {
  return useNotes((notes) => voiceInForce(notes.settings));
}

function voiceInForce({ theme, gemsWon, funExtras }: Settings): Voice {
  return voiceFor(wornTheme(theme, gemsWon).id, funExtras);
}
