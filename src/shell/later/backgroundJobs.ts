import { Platform } from 'react-native';
import { playTricks } from '@/brand/tricks/playTricks';
import { takePhotos } from '@/editor/edits/takePhotos';
import { startSharing } from '@/people/startSharing';
import { startFunToasts } from '@/play/funToasts/startFunToasts';
import { startAutoBackup } from '@/storage/backups';
import { startSync } from '@/storage/cloudSync';
import { startSweeping } from '@/storage/startSweeping';
import { renameIcon } from '@/surfaces/appIcon/renameIcon';
import { askAboutCrashReportsOnce } from '@/surfaces/crashReports/crashReports';
import { startNotices } from '@/surfaces/notices/startNotices';
import { startOtherPhones } from '@/surfaces/otherPhones/startOtherPhones';
import { startWidgetSync } from '@/surfaces/widgets/startWidgetSync';
import { introduceHoliday } from '../launch/wearLaunchTheme';
import type { Job } from '../startAll';
import { loadWholeFont } from './loadWholeFont';
import { readForSearch } from './readForSearch';

/** Browsers have none of this, and their bundle leaves it out. */
const ON_PHONES = Platform.OS === 'web' ? [] : [startWidgetSync, startOtherPhones, renameIcon];

/** What runs in the background, in the order in which it starts. */
export const BACKGROUND_JOBS: readonly Job[] = [
  // A browser opens a dropped photo in place of the application, unless a note takes it.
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
