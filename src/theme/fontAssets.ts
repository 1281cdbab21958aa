import { type FontSource, loadAsync } from 'expo-font';
import { own } from '@/model/own';
import { type FontDef, facesOf } from './fonts';

/** The file of every face. Naming one here doesn't load it. */
export const FONT_ASSETS: Readonly<Record<string, FontSource>> = {
  Anton_400Regular: require('../../assets/fonts/Anton_400Regular.ttf'),
  AtkinsonHyperlegible_400Regular: require('../../assets/fonts/AtkinsonHyperlegible_400Regular.ttf'),
  AtkinsonHyperlegible_700Bold: require('../../assets/fonts/AtkinsonHyperlegible_700Bold.ttf'),
  Audiowide_400Regular: require('../../assets/fonts/Audiowide_400Regular.ttf'),
  Baloo2_400Regular: require('../../assets/fonts/Baloo2_400Regular.ttf'),
  Baloo2_600SemiBold: require('../../assets/fonts/Baloo2_600SemiBold.ttf'),
  ComicNeue_400Regular: require('../../assets/fonts/ComicNeue_400Regular.ttf'),
  ComicNeue_700Bold: require('../../assets/fonts/ComicNeue_700Bold.ttf'),
  GeistMono_400Regular: require('../../assets/fonts/GeistMono_400Regular.ttf'),
  GeistMono_500Medium: require('../../assets/fonts/GeistMono_500Medium.ttf'),
  GeistMono_600SemiBold: require('../../assets/fonts/GeistMono_600SemiBold.ttf'),
  GeistMono_700Bold: require('../../assets/fonts/GeistMono_700Bold.ttf'),
  Geist_400Regular: require('../../assets/fonts/Geist_400Regular.ttf'),
  Geist_500Medium: require('../../assets/fonts/Geist_500Medium.ttf'),
  Geist_600SemiBold: require('../../assets/fonts/Geist_600SemiBold.ttf'),
  Geist_700Bold: require('../../assets/fonts/Geist_700Bold.ttf'),
  Manrope_400Regular: require('../../assets/fonts/Manrope_400Regular.ttf'),
  Manrope_600SemiBold: require('../../assets/fonts/Manrope_600SemiBold.ttf'),
  Newsreader_400Regular: require('../../assets/fonts/Newsreader_400Regular.ttf'),
  Newsreader_600SemiBold: require('../../assets/fonts/Newsreader_600SemiBold.ttf'),
  PlusJakartaSans_400Regular: require('../../assets/fonts/PlusJakartaSans_400Regular.ttf'),
  PlusJakartaSans_600SemiBold: require('../../assets/fonts/PlusJakartaSans_600SemiBold.ttf'),
  Poppins_400Regular: require('../../assets/fonts/Poppins_400Regular.ttf'),
  Poppins_600SemiBold: require('../../assets/fonts/Poppins_600SemiBold.ttf'),
  ZenDots_400Regular: require('../../assets/fonts/ZenDots_400Regular.ttf'),
};

/**
 * Loads the faces of a font. The one that only dark themes use is skipped unless `dark`. Never rejects: the
 * platform's font replaces a face that can't be loaded.
 */
export async function loadFont(font: FontDef, dark = true): Promise<void> {
  const faces = facesOf(font, dark);
  await Promise.allSettled(faces.map((face) => loadAsync(face, own(FONT_ASSETS, face))));
}
