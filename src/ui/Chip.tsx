import { Text } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useAccent, useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { Icon, type Ionicon } from './Icon';
import { selectedState } from './selectedState';
import { Touchable } from './Touchable';

type ChipProps = {
  text: string;
  accessibilityLabel: string;
  /** `tab` for one of several views to choose from. */
  role?: 'button' | 'tab';
  selected?: boolean;
  /** For a suggestion: an outline in place of a filled background. */
  outlined?: boolean;
  /** When selected, fills it with the text colour, not the accent. */
  inked?: boolean;
  /** A small icon after the text. */
  icon?: Ionicon;
  onPress: () => void;
};

export function Chip(chip: ChipProps) {
  const { text, role = 'button', selected = false, outlined = false, inked, icon } = chip;
  const isChoice = chip.selected !== undefined;
  const theme = useTheme();
  const styles = themed(theme);
  const accent = useAccent();
  const font = useUIFont();
  const { text: ink, background, onAccent } = theme.colors;
  const fill = inked ? ink : accent;
  const color = selected ? (inked ? background : onAccent) : ink;
  return (
    <Touchable
      role={role}
      aria-label={chip.accessibilityLabel}
      {...(role === 'tab' ? { 'aria-selected': selected } : isChoice && selectedState(selected))}
      hitSlop={4}
      onPress={chip.onPress}
      style={[
        styles.chip,
        outlined ? styles.outlined : styles.filled,
        selected && { backgroundColor: fill },
      ]}
    >
      <Text numberOfLines={1} style={[font('500', 15, 20), styles.text, { color }]}>
        {text}
      </Text>
      {icon && <Icon fallback={icon} size={14} color={theme.colors.secondary} />}
    </Touchable>
  );
}

const themed = makeStyles(({ colors }) => ({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 36,
    maxWidth: '100%',
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderRadius: 18,
    borderWidth: 1,
  },
  filled: { borderColor: 'transparent', backgroundColor: colors.subtle },
  outlined: { borderColor: colors.divider },
  text: { flexShrink: 1 },
}));
