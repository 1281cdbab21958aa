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

/** In the order that the router gives them itself: any other makes it draw every screen again at the start. */
const AS_ROUTES = TABS.toSorted((a, b) => a.group.length - b.group.length);

/** What takes a while to draw is drawn before anybody opens it. */
const AHEAD: readonly TabGroup[] = ['(pages)', '(calendar)'];

/** A phone goes back to Today and then leaves; a browser goes back to what was there before. */
const BACK = Platform.OS === 'web' ? 'history' : 'initialRoute';

/** The places of the application side by side, and the way from one to another. */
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

/** It follows the route, and the tabs aren't drawn again for that. */
function Shortcuts() {
  useKeyboardShortcuts();
  return null;
}

const styles = StyleSheet.create({ row: { flex: 1, flexDirection: 'row' }, fill: { flex: 1 } });
