import { createContext, useContext } from 'react';
import type { TextStyle } from 'react-native';
import { BRAND_FONT } from './fonts';

/** Interface text uses the brand font, except in sheets, which use the platform's. */
export const UIFontContext = createContext<'brand' | 'system'>('brand');

type Weight = '400' | '500' | '600' | '700';
export type UIFont = (weight?: Weight, size?: number, lineHeight?: number) => TextStyle;

/**
 * Styles for interface text in the font used here.
 *
 *     const font = useUIFont();
 *     <Text style={font('600', 17, 22)}>Settings</Text>
 */
export function useUIFont(): UIFont {
  return useContext(UIFontContext) === 'system' ? systemFont : brandFont;
}

const systemFont: UIFont = (weight = '400', size, lineHeight) => ({
  ...measures(size, lineHeight),
  fontWeight: weight,
});

const brandFont: UIFont = (weight = '400', size, lineHeight) => ({
  ...measures(size, lineHeight),
  fontFamily: brandFace(weight),
  letterSpacing: 0,
});

function brandFace(weight: Weight): string {
  if (weight === '400') return BRAND_FONT.regular;
  return weight === '500' ? BRAND_FONT.medium : BRAND_FONT.semibold;
}

function measures(fontSize?: number, lineHeight?: number): TextStyle {
  if (fontSize === undefined) return {};
  return lineHeight === undefined ? { fontSize } : { fontSize, lineHeight };
}
