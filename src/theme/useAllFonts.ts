import { useEffect, useState } from 'react';
import { loadFont } from './fontAssets';
import { FONTS } from './fonts';

/** Loads all fonts, and returns whether that is finished, even if some failed. */
export function useAllFonts(): boolean {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    void Promise.all(FONTS.map((font) => loadFont(font))).then(() => setReady(true));
  }, []);
  return ready;
}
