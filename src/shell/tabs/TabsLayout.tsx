import { Tabs } from 'expo-router/js-tabs';
import { Platform, StyleSheet, View } from 'react-native';
import { DressedLater } from '@/theme/ThemeScope';
import { useWide } from '@/ui/window/useWide';
import { useKeyboardShortcuts } from '../keyboard/useKeyboardShortcuts';
import { OverTabs } from './OverTabs';
import { Sidebar } from './Sidebar';
import { TabBar } from './TabBar';
import { TABS, type TabGroup } from './tabs';
import { useTimeAhead } from './useTimeAhead';

/** In the router's own order. Any other makes it render every screen twice at the start. */
const AS_ROUTES = TABS.toSorted((a, b) => a.group.length - b.group.length);

/** Tabs that take long to render, so they are rendered before the user opens them. */
const AHEAD: readonly TabGroup[] = ['(pages)', '(calendar)'];

/** Going back leads to Today and then out of the application on phones, but to the previous tab in browsers. */
const BACK = Platform.OS === 'web' ? 'history' : 'initialRoute';

/** The tabs, with the tab bar or the sidebar. */
export function TabsLayout() {
  const hasTime = useTimeAhead();
  const isWide = useWide();
  return (
    <DressedLater>
      <Shortcuts />
      <View style={styles.row}>
        {isWide && <Sidebar />}
        <View style={styles.fill}>
          <Tabs
            backBehavior={BACK}
            screenOptions={{ headerShown: false }}
            tabBar={(props) => <TabBar {...props} />}
          >
            {AS_ROUTES.map(({ group, label }) => (
              <Tabs.Screen
                key={group}
                name={group}
                options={{ title: label, lazy: !(hasTime && AHEAD.includes(group)) }}
              />
            ))}
          </Tabs>
        </View>
        <OverTabs />
      </View>
    </DressedLater>
  );
}

/** In a component of its own, because the hook re-renders with each change of the route. */
function Shortcuts() {
  useKeyboardShortcuts();
  return null;
}

const styles = StyleSheet.create({ row: { flex: 1, flexDirection: 'row' }, fill: { flex: 1 } });
