import type { NativeStackNavigationOptions } from 'expo-router';
import type { Palette } from '@/theme/palette';

type SheetLook = (colors: Palette) => NativeStackNavigationOptions;

/** Rows in groups, such as a menu or settings. */
const grouped: SheetLook = ({ groupedBackground }) => ({
  presentation: 'modal',
  headerStyle: { backgroundColor: groupedBackground },
  contentStyle: { backgroundColor: groupedBackground },
});

/** The routes that open over the tabs, and how each is dressed. */
export const SHEETS: Readonly<Record<string, SheetLook>> = {
  'add-to-page': grouped,
  'duplicate-date': grouped,
  'move-to-page': grouped,
  'note-menu': grouped,
  'new-folder': grouped,
  'folder-look': grouped,
  'page-folder': grouped,
  'page-options': grouped,
  'save-template': grouped,
  templates: grouped,
};
