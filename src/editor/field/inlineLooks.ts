import type { ThemeContext } from '@/theme/themeContext';
import type { Looks } from './types';

const made = new WeakMap<ThemeContext, Looks>();

/** How styled text looks in a theme, the same while reading and typing. */
export function inlineLooks(theme: ThemeContext): Looks {
  const known = made.get(theme);
  if (known) return known;
  const { colors, content } = theme;
  const looks: Looks = {
    bold: content.bodyBold,
    italic: { fontStyle: 'italic' },
    strike: { textDecorationLine: 'line-through' },
    code: { ...content.inlineCode, backgroundColor: colors.subtle },
    highlight: { backgroundColor: colors.highlight },
  };
  made.set(theme, looks);
  return looks;
}
