import { Tabs } from 'expo-router/js-tabs';

export function TabsLayout() {
  return (
    <Tabs screenOptions={{ headerShown: false }} tabBar={() => null}>
      <Tabs.Screen name="(today)" options={{ title: 'Today' }} />
    </Tabs>
  );
}
