import type { NativeStackNavigationOptions } from 'expo-router';
import { useMemo } from 'react';
import { Platform } from 'react-native';
import { BRAND_FONT } from '@/theme/fonts';
import { useTheme } from '@/theme/useTheme';

/** How every stack of screens dresses its headers and backgrounds. */
export function useStackOptions(): NativeStackNavigationOptions {
  const { colors } = useTheme();
  return useMemo(
    () => ({
      headerStyle: { backgroundColor: colors.background },
      headerTintColor: colors.text,
      headerTitleStyle: { color: colors.text, fontFamily: BRAND_FONT.semibold, ...BROWSER_TITLE },
      ...BROWSER_ROOM,
      headerShadowVisible: false,
      headerBackButtonDisplayMode: 'minimal',
      contentStyle: { backgroundColor: colors.background },
    }),
    [colors],
  );
}

/** The browser's header would lay the button at its end over a long title. */
const BROWSER_ROOM = Platform.OS === 'web' && {
  headerTitleContainerStyle: { flexShrink: 1 },
  headerRightContainerStyle: { flexBasis: 'auto' },
};

/** In large type a title goes on in the next line. Phones see to that themselves. */
const BROWSER_TITLE = Platform.OS === 'web' && ({ whiteSpace: 'normal', lineHeight: 20 } as object);
