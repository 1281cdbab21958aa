import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';

type CardProps = {
  /** How far it leans, in degrees. */
  tilt?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A note or a page, as it lies on the table. */
export function Card({ tilt = 0, style, children }: CardProps) {
  const styles = themed(useTheme());
  return (
    <View style={[styles.card, { transform: [{ rotate: `${tilt}deg` }] }, style]}>{children}</View>
  );
}

/** The shadow of a card in a light theme. */
export const CARD_SHADOW = '0 8px 20px rgba(15, 17, 21, 0.1)';

const themed = makeStyles(({ colors, dark }) => ({
  card: {
    padding: 18,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 22,
    borderColor: colors.divider,
    backgroundColor: colors.cell,
    boxShadow: dark ? undefined : CARD_SHADOW,
  },
}));
