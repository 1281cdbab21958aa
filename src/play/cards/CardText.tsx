import { Platform, StyleSheet, Text, type TextProps } from 'react-native';
import { BRAND_FONT } from '@/theme/fonts';
import { type CardSkin, onCard } from './cardSkin';

type CardTextProps = TextProps & { skin: CardSkin };

/** What a card has to say. */
export const CardText = ({ skin, style, ...text }: CardTextProps) => (
  <Text {...text} style={[styles.telling, { color: skin.ink }, style]} />
);

/** A line below it. */
export const SmallText = ({ skin, style, ...text }: CardTextProps) => (
  <Text {...text} style={[styles.small, { color: onCard(skin, skin.dim) }, style]} />
);

/** The platform's own. */
export const SERIF = Platform.OS === 'web' ? 'Georgia, "Noto Serif", serif' : 'serif';

const styles = StyleSheet.create({
  telling: { fontFamily: SERIF, fontSize: 16, lineHeight: 22 },
  small: { fontFamily: BRAND_FONT.regular, fontSize: 12, lineHeight: 17 },
});
