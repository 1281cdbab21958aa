import { useEffect, useState } from 'react';
import { loadFont } from './fontAssets';
import { FONTS } from './fonts';

/** Whether every font can be drawn, or won't be. */
export function useAllFonts(): boolean {
  const [ready, setReady] = useState(false);
  useEffect(() => {
    void Promise.all(FONTS.map((font) => loadFont(font))).then(() => setReady(true));
  }, []);
  return ready;
}
