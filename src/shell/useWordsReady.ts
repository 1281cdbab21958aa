import { useEffect, useState } from 'react';
import { bringWornMark } from '@/brand/marks/drawnMarks';
import { useNotes } from '@/state/useNotes';
import { loadFont } from '@/theme/fontAssets';
import { BRAND_FONT, fontById } from '@/theme/fonts';
import { bringWornVoice } from '@/voice/say';

let brandFont: Promise<void> | null = null;

/** Begins as soon as the application starts, beside the opening of the notes. */
export function loadBrandFont(): Promise<void> {
  brandFont ??= loadFont(BRAND_FONT);
  return brandFont;
}

/**
 * True once the fonts and the worn theme's wording and mark are there, or can't be had: then the
 * platform's face, the default wording and the squiggle stand in. Which are the user's is known only with the notes.
 */
export function useWordsReady(hydrated: boolean): boolean {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    if (!hydrated) return;
    const wanted = [loadUsersFont(), bringWornVoice(), bringWornMark()];
    void Promise.all(wanted).finally(() => setReady(true));
  }, [hydrated]);
  return ready;
}

async function loadUsersFont(): Promise<void> {
  const font = fontById(useNotes.getState().settings.font);
  await loadBrandFont();
  if (font !== BRAND_FONT) await loadFont(font);
}
