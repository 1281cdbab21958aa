import { useEffect, useState } from 'react';
import { Appearance } from 'react-native';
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

/** Begins as soon as the application starts, beside the opening of the notes. */
export function loadBrandFont(): Promise<void> {
  brandFont ??= loadFont(BRAND_FONT, phoneIsDark());
  return brandFont;
}

/**
 * True once the fonts and the worn theme's wording and drawings are there, or can't be had: then the
 * platform's face, the default wording and the brand's own drawings stand in. Which are the user's is
 * known only with the notes, and so is whether somebody is new here and begins with the introduction.
 */
export function useWordsReady(hydrated: boolean): boolean {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    if (!hydrated) return;
    const wanted = [loadUsersFont(), loadWornVoice(), bringWornDrawings(), bringIntroduction()];
    void Promise.all(wanted).finally(() => setReady(true));
  }, [hydrated]);
  return ready;
}

async function loadUsersFont(): Promise<void> {
  const { settings } = useNotes.getState();
  const font = fontById(settings.font);
  await Promise.all([loadBrandFont(), loadFont(font, isDark(settings, phoneIsDark()))]);
}

async function bringWornDrawings(): Promise<void> {
  const { theme, gemsWon } = useNotes.getState().settings;
  if (wornTheme(theme, gemsWon).plus) await loadDrawings();
}

async function bringIntroduction(): Promise<void> {
  if (isIntroducing()) await INTRODUCTION.load();
}
