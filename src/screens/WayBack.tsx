import { Stack } from 'expo-router';
import { memo } from 'react';

/**
 * Names a screen for the back button of the next one; on itself the screen shows its own title.
 * Memoised: new options re-render every navigator, even with the same name.
 */
export const WayBack = memo(function WayBack({ to }: { to: string }) {
  return <Stack.Screen options={{ title: to, headerTitle: () => null }} />;
});
