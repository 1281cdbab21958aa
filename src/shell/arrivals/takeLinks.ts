import { leadsSomewhere } from '@/model/arrivals/appLinks';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { launchLink, onLink } from '@/platform/links';
import { useUI } from '@/state/useUI';
import { actionOf } from './followLink';

/** By then the router has followed the link's path. */
const PATH_MS: Millis = 250;

/**
 * Follows the link that started the application and each that comes later; of two that come at once,
 * the later. `onPlace` hears of those that lead somewhere.
 */
export function takeLinks(onPlace: () => void) {
  let cancel = () => {};

  function take(link: string | null): void {
    if (!link) return;
    if (leadsSomewhere(link)) onPlace();
    const follow = actionOf(link);
    if (!follow) return;
    cancel();
    cancel = after(PATH_MS, () => {
      cancel = onceUnlocked(follow);
    });
  }

  const stopLinks = onLink(take);
  const started = launchLink().then(take, () => {});
  return {
    /** Ends when it is known whether a link started the application. */
    started,
    stop: () => {
      stopLinks();
      cancel();
    },
  };
}

/** What a link does has to be seen, so it waits behind the lock. */
function onceUnlocked(run: () => void): () => void {
  if (!useUI.getState().appLocked) {
    run();
    return () => {};
  }
  const stop = useUI.subscribe((ui) => {
    if (ui.appLocked) return;
    stop();
    run();
  });
  return stop;
}
