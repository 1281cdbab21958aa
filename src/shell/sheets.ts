import type { NativeStackNavigationOptions } from 'expo-router';
import { Platform } from 'react-native';
import { own } from '@/model/own';
import type { Palette } from '@/theme/palette';

/** `isDesk` tells of a browser's window with room around a dialog. */
type SheetLook = (colors: Palette, isDesk: boolean) => NativeStackNavigationOptions;

/** Rows in groups, such as a menu or settings. */
const grouped: SheetLook = ({ groupedBackground }) => ({
  presentation: 'modal',
  headerStyle: { backgroundColor: groupedBackground },
  contentStyle: { backgroundColor: groupedBackground },
});

/** Lets the screen below be seen around what `SheetFrame` draws. */
const FRAMED: NativeStackNavigationOptions = {
  presentation: 'transparentModal',
  headerShown: false,
  contentStyle: { backgroundColor: 'transparent' },
};

/** A few rows to choose from. At a desk they would be lost in the whole window: `SheetLayout` frames them. */
const choice: SheetLook = (colors, isDesk) => (isDesk ? FRAMED : grouped(colors, isDesk));

/** A few fields, over the screen they belong to. The browser's own are drawn by `SheetFrame`. */
const form: SheetLook = ({ sheet }) =>
  Platform.OS === 'web'
    ? FRAMED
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
  'add-to-page': choice,
  'auth-callback': passing,
  'blocks-guide': whole,
  'duplicate-date': choice,
  import: grouped,
  'import-open': grouped,
  'import-review': grouped,
  invites: grouped,
  location: grouped,
  'move-to-page': choice,
  'note-menu': choice,
  'new-folder': choice,
  'folder-look': choice,
  'page-date': form,
  'page-folder': choice,
  'page-options': choice,
  'running-late': form,
  'save-template': choice,
  'scan-places': grouped,
  schedule: choice,
  'send-copy': grouped,
  'share-card': grouped,
  'share-with': grouped,
  settings: stack,
  share: bare,
  templates: choice,
};

export const isChoice = (route: string): boolean => own(SHEETS, route) === choice;
