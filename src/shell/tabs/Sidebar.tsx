import { useRouter } from 'expo-router';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Wordmark } from '@/brand/Wordmark';
import { savedBlocks } from '@/model/notes/noteLists';
import { perRecord } from '@/model/perRecord';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Glass } from '@/ui/Glass';
import { RovingGroup } from '@/ui/roving/RovingGroup';
import { showTab } from '@/ui/showTab';
import { SIDEBAR_MARGIN, SIDEBAR_WIDTH } from '@/ui/window/useWide';
import { PinnedPages } from './PinnedPages';
import { SideRow } from './SideRow';
import { TABS, type TabGroup } from './tabs';
import { useFrontTab } from './useFrontTab';

const countEntries = perRecord((map: object) => Object.keys(map).length);

/** Replaces the tab bar in wide windows. */
export function Sidebar() {
  const theme = useTheme();
  const styles = themed(theme);
  const { top, left, bottom } = useSafeAreaInsets();
  const router = useRouter();
  const current = useFrontTab();
  const counts: Partial<Record<TabGroup, number>> = {
    '(pages)': useNotes(({ data }) => countEntries(data.pages)),
    '(saved)': useNotes(({ data }) => savedBlocks(data).length),
  };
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
        <RovingGroup role="tablist" style={styles.rows}>
          {TABS.map((tab) => (
            <SideRow
              key={tab.group}
              role="tab"
              label={tab.label}
              md={tab.icon}
              count={counts[tab.group]}
              selected={tab.group === current}
              onPress={() => showTab(tab.path)}
            />
          ))}
        </RovingGroup>
        <View style={styles.rule} />
        <SideRow label="Search" md="magnify" onPress={() => router.navigate('/search')} />
        <SideRow label="Settings" md="cog-outline" onPress={() => router.push('/settings')} />
        <PinnedPages />
      </ScrollView>
    </Glass>
  );
}

const themed = makeStyles(({ colors, dark }) => ({
  panel: {
    // Otherwise the content beside it would cover its shadow.
    zIndex: 1,
    width: SIDEBAR_WIDTH,
    borderRadius: 28,
    boxShadow: dark ? undefined : '0 4px 18px rgba(15, 17, 21, 0.08)',
  },
  content: { padding: 12 },
  name: { paddingTop: 8, paddingBottom: 18, paddingHorizontal: 14 },
  rows: { gap: 4 },
  rule: {
    height: StyleSheet.hairlineWidth,
    marginVertical: 12,
    marginHorizontal: 14,
    backgroundColor: colors.divider,
  },
}));
