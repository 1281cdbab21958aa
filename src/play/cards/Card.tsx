import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Lively } from '@/backdrops/moving/Lively';
import { BRAND_FONT } from '@/theme/fonts';
import { CappedText } from '@/ui/text/CappedText';
import { type CardSkin, onCard } from './cardSkin';

type CardProps = {
  title: string;
  /** A text at the other end of the title's line. */
  right?: string;
  skin: CardSkin;
  radius?: number;
  children: ReactNode;
};

/** The frame of every card and game below Today's notes. */
export const Card = ({ title, right, skin, radius = 20, children }: CardProps) => (
  <Lively
    style={[
      styles.card,
      { backgroundColor: skin.bg, borderColor: skin.border, borderRadius: radius },
    ]}
  >
    <View style={styles.head}>
      <CappedText
        role="heading"
        aria-level={2}
        style={[styles.title, { color: onCard(skin, skin.title) }]}
      >
        {title}
      </CappedText>
      {right !== undefined && (
        <CappedText style={[styles.right, { color: onCard(skin, skin.dim) }]}>{right}</CappedText>
      )}
    </View>
    {children}
  </Lively>
);

const styles = StyleSheet.create({
  card: { padding: 16, borderWidth: 2, borderCurve: 'continuous' },
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    columnGap: 12,
    marginBottom: 10,
  },
  title: {
    fontFamily: BRAND_FONT.semibold,
    fontSize: 12,
    lineHeight: 16,
    letterSpacing: 1,
  },
  right: { fontFamily: BRAND_FONT.regular, fontSize: 11, lineHeight: 16 },
});
