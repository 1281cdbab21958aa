import { Platform } from 'react-native';
import { playTricks } from '@/brand/tricks/playTricks';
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
import { loadWholeFont } from './loadWholeFont';
import { readForSearch } from './readForSearch';

/** The browser's files come without them. */
const ON_PHONES = Platform.OS === 'web' ? [] : [startWidgetSync, startOtherPhones, renameIcon];

/** What runs in the background, in the order in which it starts. Each returns what stops it. */
const JOBS: readonly (() => () => void)[] = [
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
];

/** A job that throws keeps no other from beginning. */
function startAlone(start: () => () => void): () => void {
  try {
    return start();
  } catch (error) {
    console.error(error);
    return () => {};
  }
}

/** Starts all of them, and returns what stops them. */
export function startJobs(): () => void {
  const stops = JOBS.map(startAlone);
  void askAboutCrashReportsOnce();
  return () => {
    for (const stop of stops) stop();
  };
}
