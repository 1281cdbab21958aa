import { Platform } from 'react-native';
import { playTricks } from '@/brand/tricks/playTricks';
import { takePhotos } from '@/editor/edits/takePhotos';
import { startSharing } from '@/people/startSharing';
import { startFunToasts } from '@/play/funToasts/startFunToasts';
import { useNotes } from '@/state/useNotes';
import { startAutoBackup } from '@/storage/backups';
import { startSync } from '@/storage/cloudSync';
import { startSweeping } from '@/storage/startSweeping';
import { renameIcon } from '@/surfaces/appIcon/renameIcon';
import { askAboutCrashReportsOnce } from '@/surfaces/crashReports/crashReports';
import { startNotices } from '@/surfaces/notices/startNotices';
import { startOtherPhones } from '@/surfaces/otherPhones/startOtherPhones';
import { startWidgetSync } from '@/surfaces/widgets/startWidgetSync';
import { loadFont } from '@/theme/fontAssets';
import { fontById } from '@/theme/fonts';
import { introduceHoliday } from '../launch/wearLaunchTheme';
import type { Job } from '../startAll';
import { readForSearch } from './readForSearch';
import { tellOfMissedSync } from './tellOfMissedSync';

/** Also loads the face that only dark themes use, so that the text doesn't change its font when one is chosen. */
function loadWholeFont(): void {
  void loadFont(fontById(useNotes.getState().settings.font));
}

/** Jobs for phones only. The condition keeps them out of the browser's bundle. */
const ON_PHONES =
  Platform.OS === 'web' ? [] : [startWidgetSync, startOtherPhones, renameIcon, tellOfMissedSync];

/** The background jobs, in the order in which they start. */
export const BACKGROUND_JOBS: readonly Job[] = [
  // First, because until then a browser opens a dropped photo in place of the application.
  takePhotos,
  introduceHoliday,
  loadWholeFont,
  readForSearch,
  startNotices,
  ...ON_PHONES,
  startSync,
  startSharing,
  startAutoBackup,
  startSweeping,
  startFunToasts,
  playTricks,
  () => void askAboutCrashReportsOnce(),
];
