import { Stack } from 'expo-router';
import { useStackOptions } from './useStackOptions';

/** The stack inside a tab: its root screen and whatever is opened from it. */
export function TabStack() {
  return (
    <Stack screenOptions={useStackOptions()}>
      <Stack.Screen name="index" options={{ headerShown: false, title: 'Today' }} />
      <Stack.Screen name="day/[date]" options={{ title: '' }} />
    </Stack>
  );
}
