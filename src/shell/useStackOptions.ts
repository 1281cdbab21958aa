import type { NativeStackNavigationOptions } from 'expo-router';
import { useMemo } from 'react';
import { Platform } from 'react-native';
import { BRAND_FONT } from '@/theme/fonts';
import { useTheme } from '@/theme/useTheme';

/** The header and background of the screens of every stack. */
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

/** Without this, the button at the end of the header covers a long title in browsers. */
const BROWSER_ROOM = Platform.OS === 'web' && {
  headerTitleContainerStyle: { flexShrink: 1 },
  headerRightContainerStyle: { flexBasis: 'auto' },
};

/** Wraps long titles in large type. Phones do so by themselves. */
const BROWSER_TITLE = Platform.OS === 'web' && ({ whiteSpace: 'normal', lineHeight: 20 } as object);
