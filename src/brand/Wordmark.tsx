import { useThemeOptional } from '@/theme/useTheme';
import { BRAND_ART } from './art/brandArt';
import { Lettering, type LetteringProps } from './Lettering';

type WordmarkProps = Omit<LetteringProps, 'word' | 'letters' | 'width' | 'gold'>;

/** The application's name. In gem themes it is golden. */
export function Wordmark(look: WordmarkProps) {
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
