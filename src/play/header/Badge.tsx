import { StyleSheet, Text, View } from 'react-native';
import { BRAND_FONT } from '@/theme/fonts';
import { SLOT } from './slot';

type BadgeProps = {
  n: number;
  bg: string;
  ink: string;
  /** The height of the drawing below the badge. */
  artHeight?: number;
};

/** A number at the upper right corner of a drawing. */
export const Badge = ({ n, bg, ink, artHeight = SLOT.art }: BadgeProps) => (
  <View style={[styles.badge, { top: SLOT.height - artHeight - 4, backgroundColor: bg }]}>
    <Text allowFontScaling={false} numberOfLines={1} style={[styles.count, { color: ink }]}>
      {n > 99 ? '99+' : n}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    right: -3,
    minWidth: 16,
    height: 16,
    borderRadius: 8,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  count: { fontFamily: BRAND_FONT.semibold, fontSize: 10, lineHeight: 12 },
});
