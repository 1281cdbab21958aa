import { useRouter, useSegments } from 'expo-router';
import { Pressable, ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { Icon, type MaterialIcon } from '@/ui/Icon';
import { SIDEBAR_WIDTH, tabOf } from '@/ui/useWide';
import { TABS } from './tabs';

/** Stands in the place of the tab bar where a window is wide. */
export function Sidebar() {
  const styles = themed(useTheme());
  const { top, left, bottom } = useSafeAreaInsets();
  const router = useRouter();
  const current = tabOf(useSegments());
  return (
    <View
      style={[
        styles.column,
        { marginTop: top + 12, marginLeft: left + 12, marginBottom: bottom + 12 },
      ]}
    >
      <ScrollView
        style={styles.panel}
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
      >
        <View role="tablist">
          {TABS.map(({ group, label, icon, path }) => (
            <SideRow
              key={group}
              role="tab"
              label={label}
              icon={icon}
              selected={group === current}
              onPress={() => router.navigate(path)}
            />
          ))}
        </View>
      </ScrollView>
    </View>
  );
}

type SideRowProps = {
  label: string;
  icon: MaterialIcon;
  /** Shown at the end of the row, unless it is 0. */
  count?: number;
  selected?: boolean;
  role?: 'button' | 'tab';
  onPress: () => void;
};

function SideRow({ label, icon, count, selected, role = 'button', onPress }: SideRowProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const font = useUIFont();
  const color = selected ? theme.colors.accentSoftText : theme.colors.text;
  return (
    <Pressable
      role={role}
      aria-label={count ? `${label}, ${count}` : label}
      aria-selected={role === 'tab' ? selected : undefined}
      style={(state) => [
        styles.row,
        (state.pressed || ('hovered' in state && state.hovered === true)) && styles.touched,
        selected && styles.selected,
      ]}
      onPress={onPress}
    >
      <Icon md={icon} size={20} color={color} />
      <Text
        numberOfLines={1}
        style={[font(selected ? '700' : '400', 17, 22), styles.label, { color }]}
      >
        {label}
      </Text>
      {count ? <Text style={[font('400', 15), styles.count]}>{count}</Text> : null}
    </Pressable>
  );
}

const themed = makeStyles(({ colors, dark }) => ({
  column: { width: SIDEBAR_WIDTH },
  panel: {
    borderRadius: 28,
    borderWidth: 1,
    borderColor: colors.divider,
    backgroundColor: colors.cell,
    boxShadow: dark ? undefined : '0 4px 18px rgba(15, 17, 21, 0.08)',
  },
  content: { padding: 12, gap: 4 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 14,
    borderRadius: 14,
  },
  touched: { backgroundColor: colors.subtle },
  selected: { backgroundColor: colors.accentSoft },
  label: { flex: 1 },
  count: { color: colors.secondary, fontVariant: ['tabular-nums'] },
}));
