import { useRouter, useSegments } from 'expo-router';
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Wordmark } from '@/brand/Wordmark';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { Glass } from '@/ui/Glass';
import { Icon } from '@/ui/Icon';
import { Touchable } from '@/ui/Touchable';
import { SIDEBAR_MARGIN, SIDEBAR_WIDTH, tabOf } from '@/ui/useWide';
import { TABS, type Tab } from './tabs';

/** Stands in the place of the tab bar where a window is wide. */
export function Sidebar() {
  const theme = useTheme();
  const styles = themed(theme);
  const { top, left, bottom } = useSafeAreaInsets();
  const router = useRouter();
  const current = tabOf(useSegments());
  const margins = {
    marginTop: top + SIDEBAR_MARGIN,
    marginLeft: left + SIDEBAR_MARGIN,
    marginBottom: bottom + SIDEBAR_MARGIN,
  };
  return (
    <Glass style={[styles.panel, margins]}>
      <ScrollView
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
      >
        <View style={styles.name}>
          <Wordmark size={30} hop />
        </View>
        <View role="tablist" style={styles.rows}>
          {TABS.map((tab) => (
            <TabRow
              key={tab.group}
              tab={tab}
              selected={tab.group === current}
              onPress={() => router.navigate(tab.path)}
            />
          ))}
        </View>
      </ScrollView>
    </Glass>
  );
}

type TabRowProps = { tab: Tab; selected: boolean; onPress: () => void };

function TabRow({ tab, selected, onPress }: TabRowProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const font = useUIFont();
  const color = selected ? theme.colors.accentSoftText : theme.colors.text;
  return (
    <Touchable
      role="tab"
      aria-selected={selected}
      style={[styles.row, selected && styles.selected]}
      onPress={onPress}
    >
      <Icon md={tab.icon} size={20} color={color} />
      <Text numberOfLines={1} style={[font(selected ? '700' : '400', 17, 22), { color }]}>
        {tab.label}
      </Text>
    </Touchable>
  );
}

const themed = makeStyles(({ colors, dark }) => ({
  panel: {
    width: SIDEBAR_WIDTH,
    borderRadius: 28,
    boxShadow: dark ? undefined : '0 4px 18px rgba(15, 17, 21, 0.08)',
  },
  content: { padding: 12 },
  name: { paddingTop: 8, paddingBottom: 18, paddingHorizontal: 14 },
  rows: { gap: 4 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 14,
    borderRadius: 14,
  },
  selected: { backgroundColor: colors.accentSoft },
}));
