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
      headerTitleStyle: { ...TITLE_ROOM, color: colors.text, fontFamily: BRAND_FONT.semibold },
      headerShadowVisible: false,
      headerBackButtonDisplayMode: 'minimal',
      contentStyle: { backgroundColor: colors.background },
    }),
    [colors],
  );
}

/** In the browser a header keeps room for an icon at its end, and a long title meets a word there. */
const TITLE_ROOM = Platform.OS === 'web' ? { paddingRight: 56 } : {};
