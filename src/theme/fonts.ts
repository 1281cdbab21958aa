import { SYSTEM_SANS } from '@/platform/systemFonts';

export type FontDef = {
  readonly id: string;
  readonly name: string;
  readonly regular: string;
  readonly medium: string;
  readonly semibold: string;
  /** The face of bold note text on a dark background, where a heavier one reads better. */
  readonly darkBold?: string;
  /** The platform's own font: its weights are numbers, not faces. */
  readonly system?: true;
};

/** The font of everything but the user's notes. */
export const BRAND_FONT: FontDef = {
  id: 'geistMono',
  name: 'Geist Mono',
  regular: 'GeistMono_400Regular',
  medium: 'GeistMono_500Medium',
  semibold: 'GeistMono_600SemiBold',
  darkBold: 'GeistMono_700Bold',
};

/** The writing fonts, in the order in which the user chooses from them. */
export const FONTS: readonly FontDef[] = [
  BRAND_FONT,
  {
    id: 'system',
    name: 'System Font',
    regular: SYSTEM_SANS,
    medium: SYSTEM_SANS,
    semibold: SYSTEM_SANS,
    system: true,
  },
  twoFaces('atkinson', 'Atkinson Hyperlegible', 'AtkinsonHyperlegible', '700Bold'),
  {
    id: 'geist',
    name: 'Geist',
    regular: 'Geist_400Regular',
    medium: 'Geist_500Medium',
    semibold: 'Geist_600SemiBold',
    darkBold: 'Geist_700Bold',
  },
  twoFaces('plusJakarta', 'Plus Jakarta Sans', 'PlusJakartaSans', '600SemiBold'),
  twoFaces('newsreader', 'Newsreader', 'Newsreader', '600SemiBold'),
  twoFaces('comicNeue', 'Comic Neue', 'ComicNeue', '700Bold'),
  twoFaces('manrope', 'Manrope', 'Manrope', '600SemiBold'),
  twoFaces('baloo2', 'Baloo 2', 'Baloo2', '600SemiBold'),
  twoFaces('poppins', 'Poppins', 'Poppins', '600SemiBold'),
  twoFaces('anton', 'Anton', 'Anton', '400Regular'),
  twoFaces('audiowide', 'Audiowide', 'Audiowide', '400Regular'),
  twoFaces('zenDots', 'Zen Dots', 'ZenDots', '400Regular'),
];

/** The writing font with that id, or the brand font. */
export function fontById(id: string): FontDef {
  return FONTS.find((font) => font.id === id) ?? BRAND_FONT;
}

function twoFaces(id: string, name: string, family: string, strong: string): FontDef {
  const regular = `${family}_400Regular`;
  return { id, name, regular, medium: regular, semibold: `${family}_${strong}` };
}

/** The faces that a font needs in a dark or light theme, without duplicates; none for the platform's own font. */
export function facesOf(font: FontDef, dark = true): string[] {
  if (font.system) return [];
  const faces = [font.regular, font.medium, font.semibold, dark ? font.darkBold : undefined];
  return [...new Set(faces)].filter((face) => face !== undefined);
}
