import { leadsSomewhere } from '@/model/arrivals/appLinks';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { launchLink, onLink } from '@/platform/links';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { isIntroducing } from '../isIntroducing';
import { linkAction } from './linkAction';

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
    const follow = linkAction(link);
    if (!follow) return;
    cancel();
    cancel = after(PATH_MS, () => {
      cancel = onceUncovered(follow);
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

/** What comes has to be seen, so it waits behind the lock and behind the introduction. */
export function onceUncovered(run: () => void): () => void {
  const isCovered = () => useUI.getState().appLocked || isIntroducing();
  const look = () => {
    if (isCovered()) return;
    stop();
    run();
  };
  const stops = [useUI.subscribe(look), useNotes.subscribe(look)];
  const stop = () => {
    for (const each of stops) each();
  };
  look();
  return stop;
}
