import { own } from '@/model/own';
import type { Settings } from '@/model/settings';
import { useNotes } from '@/state/useNotes';
import { wornTheme } from '@/theme/catalogue/themeById';
import { DEFAULT_VOICE } from './defaultVoice';
import { fill, type Voice, type VoiceKey, type VoiceValues } from './voice';

/** The voices by theme. A theme that isn't here speaks with the default voice. */
const VOICES: Readonly<Record<string, Voice>> = { ruvo: DEFAULT_VOICE };

/** A theme's own voice while fun extras are on, else the default one. */
export function voiceFor(themeId: string, funExtras: boolean): Voice {
  return (funExtras && own(VOICES, themeId)) || DEFAULT_VOICE;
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
