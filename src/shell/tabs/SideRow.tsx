import { Text } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { Icon, type MaterialIcon } from '@/ui/Icon';
import { Touchable } from '@/ui/Touchable';

type SideRowProps = {
  label: string;
  md: MaterialIcon;
  /** Shown at the end of the row, unless it is 0. */
  count?: number;
  selected?: boolean;
  role?: 'button' | 'tab';
  onPress: () => void;
};

/** A line of the sidebar. */
export function SideRow({
  label,
  md,
  count = 0,
  selected,
  role = 'button',
  onPress,
}: SideRowProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const font = useUIFont();
  // In grey themes, a softer colour would look disabled.
  const isSoft = selected && !theme.lowSensory;
  const color = isSoft ? theme.colors.accentSoftText : theme.colors.text;
  return (
    <Touchable
      role={role}
      aria-selected={selected}
      aria-label={count > 0 ? `${label}, ${count}` : label}
      style={[styles.row, selected && styles.selected]}
      onPress={onPress}
    >
      <Icon md={md} size={20} color={color} />
      <Text
        numberOfLines={1}
        style={[font(selected ? '700' : '400', 17, 22), styles.label, { color }]}
      >
        {label}
      </Text>
      {count > 0 && <Text style={[font('400', 15, 20), styles.count]}>{count}</Text>}
    </Touchable>
  );
}

const themed = makeStyles(({ colors, lowSensory }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 14,
    borderRadius: 14,
  },
  // In grey themes, `accentSoft` is the colour of the sidebar itself.
  selected: { backgroundColor: lowSensory ? colors.navPill : colors.accentSoft },
  label: { flex: 1 },
  count: { fontVariant: ['tabular-nums'], color: colors.secondary },
}));
