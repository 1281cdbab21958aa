import { Stack } from 'expo-router';
import { RestingTab } from './RestingTab';
import { TABS } from './tabs';
import { useStackOptions } from './useStackOptions';

/** The stack inside a tab: its own screen and whatever is opened from it. */
export function TabStack({ segment }: { segment: string }) {
  const tab = TABS.find(({ group }) => group === segment);
  return (
    <RestingTab group={segment}>
      <Stack screenOptions={useStackOptions()}>
        {tab && <Stack.Screen name={tab.root} options={{ headerShown: false, title: tab.label }} />}
      </Stack>
    </RestingTab>
  );
}
