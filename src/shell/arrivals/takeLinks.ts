import { bringsWords, leadsSomewhere } from '@/model/arrivals/appLinks';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { launchLink, onLink } from '@/platform/links';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { leadElsewhere } from '@/surfaces/arrivals/useOfferAgain';
import { isIntroducing } from '../isIntroducing';
import { linkAction } from './linkAction';

/** How long to wait for the router to follow the link's path. */
const PATH_MS: Millis = 250;

/**
 * Follows the link that started the application, and each later one. Of two links that wait, such as behind the lock,
 * only the second is followed, unless they bring words. Calls `onPlace` for links that open a screen.
 */
export function takeLinks(onPlace: () => void) {
  let cancel = () => {};

  function take(link: string | null): void {
    if (!link) return;
    if (leadsSomewhere(link)) onPlace();
    const act = linkAction(link);
    if (!act) return;
    const follow = () => {
      leadElsewhere();
      act();
    };
    if (bringsWords(link)) {
      after(PATH_MS, () => onceUncovered(follow));
      return;
    }
    cancel();
    cancel = after(PATH_MS, () => {
      cancel = onceUncovered(follow);
    });
  }

  const stopLinks = onLink((link) => {
    // The router may follow the link's path by itself.
    leadElsewhere();
    take(link);
  });
  const started = launchLink().then(take, () => {});
  return {
    /** Resolves when it is known whether a link started the application. */
    started,
    stop: () => {
      stopLinks();
      cancel();
    },
  };
}

/** Calls `run` once neither the lock nor the introduction covers the application. Returns a function to cancel that. */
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
