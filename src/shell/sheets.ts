import type { NativeStackNavigationOptions } from 'expo-router';
import { Platform } from 'react-native';
import type { Palette } from '@/theme/palette';

type SheetLook = (colors: Palette) => NativeStackNavigationOptions;

/** Rows in groups, such as a menu or settings. */
const grouped: SheetLook = ({ groupedBackground }) => ({
  presentation: 'modal',
  headerStyle: { backgroundColor: groupedBackground },
  contentStyle: { backgroundColor: groupedBackground },
});

/** A few fields, over the screen they belong to. The browser's own are drawn by `SheetFrame`. */
const form: SheetLook = ({ sheet }) =>
  Platform.OS === 'web'
    ? {
        presentation: 'transparentModal',
        headerShown: false,
        contentStyle: { backgroundColor: 'transparent' },
      }
    : {
        presentation: 'formSheet',
        sheetAllowedDetents: 'fitToContents',
        sheetCornerRadius: 28,
        sheetGrabberVisible: true,
        headerShown: false,
        contentStyle: { backgroundColor: sheet },
      };

/** Draws its own header. */
const bare: SheetLook = ({ background }) => ({
  presentation: 'modal',
  headerShown: false,
  contentStyle: { backgroundColor: background },
});

/** Covers everything, and brings its own way out. */
const whole: SheetLook = ({ background }) => ({
  presentation: 'fullScreenModal',
  animation: 'slide_from_bottom',
  headerShown: false,
  contentStyle: { backgroundColor: background },
});

/** A stack of its own, whose screens have their own headers. */
const stack: SheetLook = () => ({ presentation: 'modal', headerShown: false });

/** Passes by while the user is signed in. */
const passing: SheetLook = () => ({ animation: 'none', headerShown: false });

/** The routes that open over the tabs, and how each is dressed. */
export const SHEETS: Readonly<Record<string, SheetLook>> = {
  'add-to-page': grouped,
  'auth-callback': passing,
  'blocks-guide': whole,
  'duplicate-date': grouped,
  import: grouped,
  'import-open': grouped,
  'import-review': grouped,
  invites: grouped,
  location: grouped,
  'move-to-page': grouped,
  'note-menu': grouped,
  'new-folder': grouped,
  'folder-look': grouped,
  'page-date': form,
  'page-folder': grouped,
  'page-options': grouped,
  'running-late': form,
  'save-template': grouped,
  'scan-places': grouped,
  schedule: grouped,
  'send-copy': grouped,
  'share-card': grouped,
  'share-with': grouped,
  settings: stack,
  share: bare,
  templates: grouped,
};
