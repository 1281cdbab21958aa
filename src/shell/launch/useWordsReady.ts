import { useEffect, useState } from 'react';
import { Appearance } from 'react-native';
import type { Millis } from '@/model/records';
import { pause } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { wornTheme } from '@/theme/catalogue/themeById';
import { loadFont } from '@/theme/fontAssets';
import { BRAND_FONT, fontById } from '@/theme/fonts';
import { loadDrawings } from '@/theme/marks/useDrawings';
import { isDark } from '@/theme/themeContext';
import { loadWornVoice } from '@/voice/say';
import { isIntroducing } from '../isIntroducing';
import { INTRODUCTION } from '../later/introductionFile';

const phoneIsDark = () => Appearance.getColorScheme() === 'dark';

let brandFont: Promise<void> | null = null;

/** Loads the brand's font. Called at the start, so that it loads while the notes are opened. */
export function loadBrandFont(): Promise<void> {
  brandFont ??= loadFont(BRAND_FONT, phoneIsDark());
  return brandFont;
}

/** The longest time to wait for fonts and themes. On a stalled connection, a request neither succeeds nor fails. */
const LONGEST_MS: Millis = 5000;

/**
 * True once the fonts, the theme's wording and drawings and, for a new user, the introduction are loaded. If one can't
 * be loaded in time, its default is used until then. Waits for the notes, because the settings are saved with them.
 */
export function useWordsReady(hydrated: boolean): boolean {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    if (!hydrated) return;
    const looks = Promise.all([loadUsersFont(), loadWornVoice(), loadWornDrawings()]);
    const wanted = [Promise.race([looks, pause(LONGEST_MS)]), loadIntroduction()];
    void Promise.all(wanted).finally(() => setReady(true));
  }, [hydrated]);
  return ready;
}

async function loadUsersFont(): Promise<void> {
  const { settings } = useNotes.getState();
  const font = fontById(settings.font);
  await Promise.all([loadBrandFont(), loadFont(font, isDark(settings, phoneIsDark()))]);
}

async function loadWornDrawings(): Promise<void> {
  const { theme, gemsWon } = useNotes.getState().settings;
  if (wornTheme(theme, gemsWon).plus) await loadDrawings();
}

async function loadIntroduction(): Promise<void> {
  if (isIntroducing()) await INTRODUCTION.load();
}
