import { own } from '@/model/own';
import type { Settings } from '@/model/settings';
import { useNotes } from '@/state/useNotes';
import { DEFAULT_THEME } from '@/theme/catalogue/defaultTheme';
import { wornTheme } from '@/theme/catalogue/themeById';
import { THEME_KINDS, type ThemeKind } from '@/theme/catalogue/themeKinds';
import { DEFAULT_VOICE } from './defaultVoice';
import { fill, type Voice, type VoiceKey, type VoiceValues } from './voice';
import { bringVoices, useArrivals, voicesOf } from './voicesOf';

/** A theme's own voice while fun extras are on, else the default one, which also speaks until it came. */
export function voiceFor(themeId: string, funExtras: boolean): Voice {
  const kind = funExtras && kindOf(themeId);
  const voices = kind && voicesOf(kind);
  return (voices && own(voices, themeId)) || DEFAULT_VOICE;
}

/** The same for views that show a theme which isn't worn. */
export function useVoiceOf(themeId: string, funExtras: boolean): Voice {
  useArrivals();
  return voiceFor(themeId, funExtras);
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
  useArrivals();
  return useNotes((notes) => voiceInForce(notes.settings));
}

/** What the worn theme says is there before the first screen, so that no word changes under a reader. */
export async function bringWornVoice(): Promise<void> {
  const { theme, gemsWon, funExtras } = useNotes.getState().settings;
  const kind = funExtras && kindOf(wornTheme(theme, gemsWon).id);
  if (kind) await bringVoices(kind);
}

/** For whoever is about to choose among the themes. */
export function bringAllVoices(): void {
  for (const kind of new Set(Object.values(THEME_KINDS))) void bringVoices(kind);
}

function voiceInForce({ theme, gemsWon, funExtras }: Settings): Voice {
  return voiceFor(wornTheme(theme, gemsWon).id, funExtras);
}

/** Nothing for the default theme, whose voice is always there. */
function kindOf(themeId: string): ThemeKind | undefined {
  return themeId === DEFAULT_THEME.id ? undefined : own(THEME_KINDS, themeId);
}
