// Everything that runs beside the screens, by the moment at which it starts. Browsers load the last two lists once the
// first screen is quiet. What Android needs when it starts the application without a screen is in `enter.ts`.
import { useEffect, useLayoutEffect, useState } from 'react';
import { Platform } from 'react-native';
import { trackKeyboard } from '@/editor/edits/trackKeyboard';
import type { Millis } from '@/model/records';
import { after, uptime } from '@/platform/clock';
import { recordProgress } from '@/play/recordProgress';
import { followAppLock } from '@/surfaces/appLock/appLock';
import { coverOutside } from '@/surfaces/covers/coverOutside';
import { startCrashReports } from '@/surfaces/crashReports/crashReports';
import { lockOnLeaving } from '@/surfaces/pageLock/lockOnLeaving';
import { followPhoneClock } from '@/ui/time/useClockPref';
import { cheerFinishedLists } from './cheerFinishedLists';
import { useNewcomer } from './isIntroducing';
import { keepOpenNote } from './keepOpenNote';
import { KEY_JOBS } from './keyboard/keyJobs';
import { loadNotes } from './launch/loadNotes';
import { splash } from './launch/splash';
import { loadBrandFont } from './launch/useWordsReady';
import { wearLaunchTheme } from './launch/wearLaunchTheme';
import { type Job, startAll } from './startAll';

/** Behind the splash screen, before the first render. These run until the process ends. */
export const AT_LAUNCH: readonly Job[] = [
  splash.hold,
  followAppLock,
  wearLaunchTheme,
  () => void loadNotes(),
  startCrashReports,
  () => void loadBrandFont(),
  followPhoneClock,
];

/** With the first screen, but before it is painted. */
const BEFORE_PAINT: readonly Job[] = [lockOnLeaving];

/** Right after the first screen was painted. */
const AFTER_PAINT: readonly Job[] = [
  trackKeyboard,
  ...KEY_JOBS,
  cheerFinishedLists,
  keepOpenNote,
  coverOutside,
  recordProgress,
];

/** Once the first screen is quiet, in browsers only. The condition keeps these files out of the phone's bundle. */
const loadBrowserJobs =
  Platform.OS === 'web'
    ? async () => (await import('./later/browserJobs')).BROWSER_JOBS
    : async () => [];

/** Once the first screen is quiet and the introduction is over, which would cover the dialogs that some jobs open. */
const loadBackgroundJobs = async () => (await import('./later/backgroundJobs')).BACKGROUND_JOBS;

/** How long to wait until the first screen is quiet. */
const QUIET_MS: Millis = 1200;
const RETRY_MS: Millis = 30_000;

/** Starts all jobs but those of the launch, and stops them when the application's screens are removed. */
export function useJobs(): void {
  const [quietAt] = useState(() => uptime() + QUIET_MS);
  const isNew = useNewcomer();
  useLayoutEffect(() => startAll(BEFORE_PAINT), []);
  useEffect(() => startAll(AFTER_PAINT), []);
  useEffect(() => startAt(quietAt, loadBrowserJobs), [quietAt]);
  useEffect(() => {
    if (isNew) return;
    return startAt(quietAt, loadBackgroundJobs);
  }, [isNew, quietAt]);
}

/** Loads jobs at the given `uptime` and starts them. If loading fails, it tries again later. */
function startAt(time: Millis, load: () => Promise<readonly Job[]>): () => void {
  let isStopped = false;
  let stop = after(Math.max(0, time - uptime()), begin);
  async function begin() {
    const jobs = await load().catch(() => null);
    if (isStopped) return;
    stop = jobs ? startAll(jobs) : after(RETRY_MS, begin);
  }
  return () => {
    isStopped = true;
    stop();
  };
}
