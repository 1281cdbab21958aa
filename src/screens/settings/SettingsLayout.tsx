import { Stack } from 'expo-router';
import { useTheme } from '@/theme/useTheme';
import { UIFontContext } from '@/theme/useUIFont';
import { doneHeaderOptions } from '@/ui/sheet/headerButtons';

/** The screens below the list of all settings, each by its file in `src/app/settings`. */
const TITLES = {
  'crazy-widgets': 'Crazy Widgets',
  data: 'Backups & Export',
  font: 'Writing Font',
  help: 'Help',
  icon: 'App Icon',
  notifications: 'Notifications',
  'patch-notes': 'Patch Notes',
  pick: '',
  privacy: 'Privacy',
  profile: 'Profile',
  schedules: 'Repeating Notes',
  sharing: 'Sharing',
  smart: 'Smart Format',
  theme: 'Theme',
  'theme-mix': 'My Mix',
  trophies: 'Trophies',
} as const;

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
        {Object.entries(TITLES).map(([name, title]) => (
          <Stack.Screen key={name} name={name} options={{ title }} />
        ))}
      </Stack>
    </UIFontContext>
  );
}
