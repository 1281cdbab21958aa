import type { ErrorBoundaryProps } from 'expo-router';
import { Pressable, StyleSheet, Text, useColorScheme, View } from 'react-native';
import { DEFAULT_THEME } from '@/theme/catalogue/defaultTheme';
import { BRAND_FONT } from '@/theme/fonts';
import { useThemeOptional } from '@/theme/useTheme';
import { Icon } from './Icon';

/** Replaces a screen whose render failed. Every route exports it as its `ErrorBoundary`. */
export function ScreenError({ retry }: Pick<ErrorBoundaryProps, 'retry'>) {
  // The theme itself may have failed, so don't rely on it.
  const phoneIsDark = useColorScheme() === 'dark';
  const colors = useThemeOptional()?.colors ?? DEFAULT_THEME[phoneIsDark ? 'dark' : 'light'];

  return (
    <View role="alert" style={[styles.screen, { backgroundColor: colors.background }]}>
      <Icon fallback="warning-outline" size={40} color={colors.outline} />
      <Text role="heading" style={[styles.title, { color: colors.text }]}>
        That didn’t go to plan
      </Text>
      <Text style={[styles.message, { color: colors.secondary }]}>
        This screen hit a snag. Your notes are saved and safe.
      </Text>
      <Pressable
        role="button"
        onPress={retry}
        style={({ pressed }) => [
          styles.button,
          { backgroundColor: colors.accent, opacity: pressed ? 0.85 : 1 },
        ]}
      >
        <Text style={[styles.label, { color: colors.onAccent }]}>Try Again</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 36,
    paddingBottom: 60,
  },
  title: {
    marginTop: 14,
    fontFamily: BRAND_FONT.semibold,
    fontSize: 20,
    lineHeight: 26,
    textAlign: 'center',
  },
  message: {
    marginTop: 6,
    fontFamily: BRAND_FONT.regular,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
  },
  button: {
    marginTop: 22,
    minHeight: 44,
    paddingHorizontal: 24,
    borderRadius: 22,
    justifyContent: 'center',
  },
  label: { fontFamily: BRAND_FONT.semibold, fontSize: 16 },
});
