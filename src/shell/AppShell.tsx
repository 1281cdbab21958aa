import { Stack } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { setBackgroundColorAsync } from 'expo-system-ui';
import { useEffect } from 'react';
import { View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { useStackOptions } from './useStackOptions';

/** Everything the user sees, and what runs for as long as the application is open. */
export function AppShell() {
  const { colors, dark } = useTheme();
  const stackOptions = useStackOptions();

  useEffect(() => {
    setBackgroundColorAsync(colors.background).catch(() => {});
  }, [colors.background]);

  return (
    <View testID="application" style={{ flex: 1, backgroundColor: colors.background }}>
      <StatusBar style={dark ? 'light' : 'dark'} />
      <Stack screenOptions={stackOptions}>
        <Stack.Screen name="(tabs)" options={{ headerShown: false, title: 'Today' }} />
      </Stack>
    </View>
  );
}
