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

/** How a sheet over the tabs differs from other screens. */
export function useSheetOptions(): NativeStackNavigationOptions {
  const { colors } = useTheme();
  return useMemo(
    () => ({
      presentation: 'modal',
      headerStyle: { backgroundColor: colors.groupedBackground },
      contentStyle: { backgroundColor: colors.groupedBackground },
    }),
    [colors],
  );
}
