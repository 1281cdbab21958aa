import type { ReactNode } from 'react';
import { type GestureResponderEvent, Text, View, type ViewStyle } from 'react-native';
import type { Colour } from '@/theme/colour';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon, type Ionicon } from '@/ui/Icon';
import { Touchable } from '@/ui/Touchable';

type TravelChipProps = {
  icon: Ionicon;
  text: string;
  /** The most important part, after the rest of the text. */
  strong?: string | null;
  /** What assistive technology says. */
  label: string;
  /** The colour of text and icon. */
  color?: Colour;
  style?: ViewStyle;
  /** Stands behind the words. */
  end?: ReactNode;
  /** Where a link leads; without it, the chip is a button. */
  href?: string;
  disabled?: boolean;
  onPress: (press: GestureResponderEvent) => void;
};

/** A chip between two rows of a timeline, about the way from one to the next. */
export function TravelChip(chip: TravelChipProps) {
  const { icon, text, strong, label, style, end, href, disabled, onPress } = chip;
  const theme = useTheme();
  const styles = themed(theme);
  const { color = theme.colors.secondary } = chip;
  return (
    <View role="listitem" style={styles.between}>
      <View style={styles.rail} aria-hidden />
      <Touchable
        {...{ href }} // The types of `Touchable` lack it.
        role={href ? 'link' : 'button'}
        aria-label={label}
        disabled={disabled}
        hitSlop={6}
        onPress={onPress}
        style={[styles.chip, style]}
      >
        <Icon fallback={icon} size={14} color={color} />
        <Text style={[styles.text, { color }]} numberOfLines={href ? 1 : undefined}>
          {text}
          {strong && <Text style={styles.strong}> · {strong}</Text>}
        </Text>
        {end}
      </Touchable>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  between: { flexDirection: 'row' },
  // Goes on with the line that joins the rows.
  rail: { width: 2, marginLeft: 6, marginRight: 12, backgroundColor: colors.divider },
  chip: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 28,
    marginVertical: 4,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 14,
    backgroundColor: colors.subtle,
  },
  text: { ...brand.address, flexShrink: 1 },
  strong: { ...brand.secondaryStrong, fontSize: 13, lineHeight: 18, color: colors.text },
}));
