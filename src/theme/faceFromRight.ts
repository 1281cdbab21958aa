import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { readsFromRight } from '@/model/text/readsFromRight';
import { fontById } from './fonts';

const SYSTEM_FONT = fontById('system').regular;

/** The weight at the end of a bundled face's name, as in 'GeistMono_600SemiBold'. */
const WEIGHT_RE = /_(\d00)/;

/**
 * The system font, in the weight of `style`, for right-to-left text; undefined for other text. No bundled font
 * has letters for it. With its letters from a fallback font and its spaces from the bundled one, a browser would
 * need seconds to lay out a long paragraph after each key, and no word in it could be bold.
 */
export function faceFromRight(text: string, style: StyleProp<TextStyle>): TextStyle | undefined {
  return readsFromRight(text) ? inSystemFont(StyleSheet.flatten(style) ?? {}) : undefined;
}

export function inSystemFont({ fontFamily = '', fontWeight }: TextStyle): TextStyle {
  const [, weight = fontWeight] = WEIGHT_RE.exec(fontFamily) ?? [];
  return { fontFamily: SYSTEM_FONT, fontWeight: weight as TextStyle['fontWeight'] };
}
