import { useNotes } from '@/state/useNotes';
import { themeById } from '@/theme/catalogue/themeById';
import type { ThemeDef } from '@/theme/catalogue/themeDef';

/**
 * Puts a theme on. A seasonal one remembers the theme before it, which comes back when its days are
 * over.
 */
export function wearTheme({ id, seasonal }: ThemeDef): void {
  const { settings, updateSettings } = useNotes.getState();
  const worn = themeById(settings.theme);
  const comesBack = seasonal && !worn.seasonal;
  updateSettings({ theme: id, ...(comesBack ? { themeBeforeSeasonal: worn.id } : {}) });
}
