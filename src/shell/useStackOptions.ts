import type { NativeStackNavigationOptions } from 'expo-router';
import { useMemo } from 'react';
import { BRAND_FONT } from '@/theme/fonts';
import { useTheme } from '@/theme/useTheme';

/** How every stack of screens dresses its headers and backgrounds. */
export function useStackOptions(): NativeStackNavigationOptions {
  const { colors } = useTheme();
  return useMemo(
    () => ({
      headerStyle: { backgroundColor: colors.background },
      headerTintColor: colors.text,
      headerTitleStyle: { color: colors.text, fontFamily: BRAND_FONT.semibold },
      headerShadowVisible: false,
      headerBackButtonDisplayMode: 'minimal',
      contentStyle: { backgroundColor: colors.background },
    }),
    [colors],
  );
}
