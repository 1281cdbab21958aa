import { useEffect, useState } from 'react';
import { useNotes } from '@/state/useNotes';
import { loadFont } from '@/theme/fontAssets';
import { BRAND_FONT, fontById } from '@/theme/fonts';

let brandFont: Promise<void> | null = null;

/** Begins as soon as the application starts, beside the opening of the notes. */
export function loadBrandFont(): Promise<void> {
  brandFont ??= loadFont(BRAND_FONT);
  return brandFont;
}

/**
 * True once the brand font and the user's own are there, or can't be had: then the platform's face
 * stands in. Which font is the user's is known only with the notes.
 */
export function useFontsReady(hydrated: boolean): boolean {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    if (hydrated) void loadUsersFont().finally(() => setReady(true));
  }, [hydrated]);
  return ready;
}

async function loadUsersFont(): Promise<void> {
  const font = fontById(useNotes.getState().settings.font);
  await loadBrandFont();
  if (font !== BRAND_FONT) await loadFont(font);
}
