import { useEffect, useState } from 'react';
import { Platform } from 'react-native';
import { takePhotos } from '@/editor/edits/takePhotos';
import type { Millis } from '@/model/records';
import { after, now } from '@/platform/clock';
import { keepOwnFiles } from '@/platform/ownFiles';
import { useNewcomer } from './isIntroducing';
import { fetchScreens } from './later/Later';

/** The first screen is drawn and quiet by then. */
const LATER_MS: Millis = 1200;
const RETRY_MS: Millis = 30_000;

/** Starts what runs in the background, for which the first screen doesn't wait. */
export function useLaterJobs(): void {
  const [due] = useState(() => now() + LATER_MS);
  const isNew = useNewcomer();
  useEffect(() => {
    if (Platform.OS !== 'web') return;
    return after(LATER_MS, () => {
      fetchScreens()
        .catch(() => {})
        .then(keepOwnFiles);
      import('./later/drawEmoji').then(({ drawEmoji }) => drawEmoji()).catch(() => {});
      import('./later/copyWords').then(({ copyWords }) => copyWords()).catch(() => {});
      import('./later/printScreen').then(({ printScreen }) => printScreen()).catch(() => {});
    });
  }, []);
  // There is nothing for them to do before the introduction is over, and some would speak behind it.
  useEffect(() => {
    if (isNew) return;
    let stops: readonly (() => void)[] = [];
    const cancel = after(Math.max(0, due - now()), () => {
      // A browser opens a dropped photo in the application's place, unless somebody takes it.
      stops = [takePhotos(), fetchJobs()];
    });
    return () => {
      cancel();
      for (const stop of stops) stop();
    };
  }, [isNew, due]);
}

/** Starts the jobs as soon as the browser has their file. A phone has it at hand. */
function fetchJobs(): () => void {
  let isOver = false;
  let stop = () => {};
  const start = async () => {
    const file = await import('./later/startJobs').catch(() => null);
    if (!isOver) stop = file ? file.startJobs() : after(RETRY_MS, start);
  };
  void start();
  return () => {
    isOver = true;
    stop();
  };
}
