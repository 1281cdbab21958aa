import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { takePhotos } from '@/editor/edits/takePhotos';
import type { Millis } from '@/model/records';
import { startSharing } from '@/people/startSharing';
import { after, now } from '@/platform/clock';
import { keepOwnFiles } from '@/platform/ownFiles';
import { startAutoBackup } from '@/storage/backups';
import { startSync } from '@/storage/cloudSync';
import { renameIcon } from '@/surfaces/appIcon/renameIcon';
import { askAboutCrashReportsOnce } from '@/surfaces/crashReports/crashReports';
import { startNotices } from '@/surfaces/notices/startNotices';
import { startOtherPhones } from '@/surfaces/otherPhones/startOtherPhones';
import { startWidgetSync } from '@/surfaces/widgets/startWidgetSync';
import { useNewcomer } from './isIntroducing';
import { fetchScreens } from './later/Later';
import { startPlayfulJobs } from './later/startPlayfulJobs';
import { introduceHoliday } from './launch/wearLaunchTheme';
import { readForSearch } from './readForSearch';

/** The browser's files come without them. */
const ON_PHONES = Platform.OS === 'web' ? [] : [startWidgetSync, startOtherPhones, renameIcon];

/** What runs in the background, in the order in which it starts. Each returns what stops it. */
const LATER_JOBS: readonly (() => () => void)[] = [
  introduceHoliday,
  readForSearch,
  startNotices,
  ...ON_PHONES,
  startSync,
  startSharing,
  startAutoBackup,
  takePhotos,
  startPlayfulJobs,
];

/** The first screen is drawn and quiet by then. */
const LATER_MS: Millis = 1200;

export function useLaterJobs(): void {
  const [due] = useState(() => now() + LATER_MS);
  const isNew = useNewcomer();
  useEffect(() => {
    if (Platform.OS !== 'web') return;
    return after(LATER_MS, () => {
      fetchScreens()
        .catch(() => {})
        .then(keepOwnFiles);
    });
  }, []);
  // There is nothing for them to do before the introduction is over, and some would speak behind it.
  useEffect(() => {
    if (isNew) return;
    let stops: readonly (() => void)[] = [];
    const cancel = after(Math.max(0, due - now()), () => {
      stops = LATER_JOBS.map((start) => start());
      void askAboutCrashReportsOnce();
    });
    return () => {
      cancel();
      for (const stop of stops) stop();
    };
  }, [isNew, due]);
}
