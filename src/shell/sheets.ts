import type { NativeStackNavigationOptions } from 'expo-router';
import { Platform } from 'react-native';
import { own } from '@/model/own';
import type { Palette } from '@/theme/palette';

/** The options of a sheet's route. `isDesk` is true in a browser's window with room around a dialog. */
type SheetLook = (colors: Palette, isDesk: boolean) => NativeStackNavigationOptions;

/** Rows in groups, such as a menu or settings. */
const grouped: SheetLook = ({ groupedBackground }) => ({
  presentation: 'modal',
  headerStyle: { backgroundColor: groupedBackground },
  contentStyle: { backgroundColor: groupedBackground },
});

/** A transparent screen, on which `SheetFrame` draws a dialog. */
const FRAMED: NativeStackNavigationOptions = {
  presentation: 'transparentModal',
  headerShown: false,
  contentStyle: { backgroundColor: 'transparent' },
};

/** A few rows to choose from. They would look lost in a wide window, so `sheetLayout` puts them into a dialog there. */
const choice: SheetLook = (colors, isDesk) => (isDesk ? FRAMED : grouped(colors, isDesk));

/** A few fields over the screen that they belong to. In browsers, the sheet itself renders a `SheetFrame`. */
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

/** A sheet with a header of its own. */
const bare: SheetLook = ({ background }) => ({
  presentation: 'modal',
  headerShown: false,
  contentStyle: { backgroundColor: background },
});

/** Covers the whole screen. The sheet has a button to close it. */
const whole: SheetLook = ({ background }) => ({
  presentation: 'fullScreenModal',
  animation: 'slide_from_bottom',
  headerShown: false,
  contentStyle: { backgroundColor: background },
});

/** A sheet that contains another stack, whose screens have headers of their own. */
const stack: SheetLook = () => ({ presentation: 'modal', headerShown: false });

/** Shown for a moment while the application signs the user in. */
const passing: SheetLook = () => ({ animation: 'none', headerShown: false });

/** The routes that open over the tabs, each with its look. */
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
