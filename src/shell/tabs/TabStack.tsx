import { Stack } from 'expo-router';
import type { ReactNode } from 'react';
import { useCramped } from '@/editor/column/useCramped';
import { PassingAccent, usePassingAccent } from '@/theme/useTheme';
import { useStackOptions } from '../useStackOptions';
import { RestingTab } from './RestingTab';
import { TABS } from './tabs';
import { useFrontTab } from './useFrontTab';

/** The stack inside a tab: its own screen and whatever is opened from it. */
export function TabStack({ segment }: { segment: string }) {
  const tab = TABS.find(({ group }) => group === segment);
  return (
    <RestingTab group={segment}>
      <PartyInFront group={segment}>
        <Stack screenOptions={{ ...useStackOptions(), headerShown: !useCramped() }}>
          {tab && (
            <Stack.Screen name={tab.root} options={{ headerShown: false, title: tab.label }} />
          )}
        </Stack>
      </PartyInFront>
    </RestingTab>
  );
}

/** Tabs that nobody sees aren't drawn anew for each colour of a party. */
function PartyInFront({ group, children }: { group: string; children: ReactNode }) {
  const passing = usePassingAccent();
  return <PassingAccent value={useFrontTab() === group ? passing : null}>{children}</PassingAccent>;
}
