import { useThemeOptional } from '@/theme/useTheme';
import { BRAND_ART } from './art/brandArt';
import { Lettering, type LetteringLook } from './Lettering';

/** The application's name as it is drawn. Who wears a gem sees it gilded. */
export function Wordmark(look: LetteringLook) {
  const gem = useThemeOptional()?.gem ?? null;
  return (
    <Lettering
      {...look}
      word="Vellumary"
      letters={BRAND_ART.wordmark.letters}
      gold={gem !== null}
    />
  );
}
