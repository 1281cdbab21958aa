import { own } from '@/model/own';
import type { Settings } from '@/model/settings';
import { useNotes } from '@/state/useNotes';
import { DEFAULT_THEME } from '@/theme/catalogue/defaultTheme';
import { wornTheme } from '@/theme/catalogue/themeById';
import { THEME_KINDS, type ThemeKind } from '@/theme/catalogue/themeKinds';
import { DEFAULT_VOICE } from './defaultVoice';
import { fill, type Voice, type VoiceKey, type VoiceValues } from './voice';
import { loadVoices, useLoadedVoices, voicesOf } from './voicesOf';

/** A theme's own voice. The default voice without fun extras, and until the theme's own is loaded. */
export function voiceFor(themeId: string, funExtras: boolean): Voice {
  const kind = funExtras && kindOf(themeId);
  const voices = kind && voicesOf(kind);
  return (voices && own(voices, themeId)) || DEFAULT_VOICE;
}

/** The voice of a theme that isn't worn, for views such as its preview. */
export function useVoiceOf(themeId: string, funExtras: boolean): Voice {
  useLoadedVoices();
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
  useLoadedVoices();
  return useNotes((notes) => voiceInForce(notes.settings));
}

/** Loads the voice of the worn theme before the first screen, so that no text changes while it is read. */
export async function loadWornVoice(): Promise<void> {
  const { theme, gemsWon, funExtras } = useNotes.getState().settings;
  const kind = funExtras && kindOf(wornTheme(theme, gemsWon).id);
  if (kind) await loadVoices(kind);
}

/** Loads the voices of all themes, before the user chooses among them. */
export function loadAllVoices(): void {
  for (const kind of new Set(Object.values(THEME_KINDS))) void loadVoices(kind);
}

function voiceInForce({ theme, gemsWon, funExtras }: Settings): Voice {
  return voiceFor(wornTheme(theme, gemsWon).id, funExtras);
}

/** Nothing for the default theme, whose voice is always there. */
function kindOf(themeId: string): ThemeKind | undefined {
  return themeId === DEFAULT_THEME.id ? undefined : own(THEME_KINDS, themeId);
}
