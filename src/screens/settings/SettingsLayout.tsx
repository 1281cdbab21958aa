import { Stack } from 'expo-router';
import { useTheme } from '@/theme/useTheme';
import { UIFontContext } from '@/theme/useUIFont';
import { doneHeaderOptions } from '@/ui/sheet/headerButtons';
import { SETTINGS_TITLES } from './settingsTitles';

/** Every setting, in a stack of its own over the application. */
export function SettingsLayout() {
  const { colors } = useTheme();
  const surface = { backgroundColor: colors.groupedBackground };
  return (
    <UIFontContext value="system">
      <Stack
        screenOptions={{
          headerStyle: surface,
          contentStyle: surface,
          headerTintColor: colors.text,
          headerShadowVisible: false,
          headerBackButtonDisplayMode: 'minimal',
          // Each screen begins with a large title of its own.
          headerTitle: () => null,
        }}
      >
        <Stack.Screen name="index" options={{ title: 'Settings', ...doneHeaderOptions() }} />
        {Object.entries(SETTINGS_TITLES).map(([name, title]) => (
          <Stack.Screen key={name} name={name} options={{ title }} />
        ))}
      </Stack>
    </UIFontContext>
  );
}
