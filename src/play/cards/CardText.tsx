import { StyleSheet, Text, type TextProps } from 'react-native';
import { SYSTEM_SERIF } from '@/platform/systemFonts';
import { BRAND_FONT } from '@/theme/fonts';
import { type CardSkin, onCard } from './cardSkin';

type CardTextProps = TextProps & { skin: CardSkin };

/** The main text of a card. */
export const CardText = ({ skin, style, ...text }: CardTextProps) => (
  <Text {...text} style={[styles.telling, { color: skin.ink }, style]} />
);

/** A small line below the main text. */
export const SmallText = ({ skin, style, ...text }: CardTextProps) => (
  <Text {...text} style={[styles.small, { color: onCard(skin, skin.dim) }, style]} />
);

const styles = StyleSheet.create({
  telling: { fontFamily: SYSTEM_SERIF, fontSize: 16, lineHeight: 22 },
  small: { fontFamily: BRAND_FONT.regular, fontSize: 12, lineHeight: 17 },
});
