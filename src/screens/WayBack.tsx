import { Stack } from 'expo-router';
import { memo } from 'react';

/**
 * Names a screen for the way back from the next one; what it is called here it says itself. Told anew,
 * the same name would draw every navigator again, so it is told once.
 */
export const WayBack = memo(function WayBack({ to }: { to: string }) {
  return <Stack.Screen options={{ title: to, headerTitle: () => null }} />;
});
