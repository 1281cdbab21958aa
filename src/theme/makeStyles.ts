import { type ImageStyle, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import type { ThemeContext } from './themeContext';

/**
 * Styles that depend on the theme, cached by theme.
 *
 *     const themed = makeStyles(({ colors }) => ({
 *       card: { backgroundColor: colors.cell, borderRadius: 16 },
 *     }));
 *
 *     const styles = themed(useTheme());
 */
export function makeStyles<T extends Record<string, ViewStyle | TextStyle | ImageStyle>>(
  make: (theme: ThemeContext) => T,
): (theme: ThemeContext) => T {
  const cache = new WeakMap<ThemeContext, T>();

  return (theme) => {
    const known = cache.get(theme);
    if (known) return known;
    const styles: T = StyleSheet.create(make(theme));
    cache.set(theme, styles);
    return styles;
  };
}
