import { Tabs } from 'expo-router/js-tabs';

/** Places side by side, each with a stack of its own, as ours are. */
export default function Places() {
  return (
    <Tabs screenOptions={{ headerShown: false }}>
      <Tabs.Screen name="(today)" options={{ title: 'Today' }} />
      <Tabs.Screen name="(calendar)" options={{ title: 'Calendar' }} />
    </Tabs>
  );
}
