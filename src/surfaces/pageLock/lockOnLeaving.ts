import { currentAppState, onAppState } from '@/platform/appState';
import { after } from '@/platform/clock';
import { forbidPictures } from '@/platform/screenPicture';
import { shutApp } from '../appLock/appLock';
import { closeLockedPages, usePageUnlocks } from './usePageUnlocks';

const PICTURES = 'page lock';

/** How long after the user returns the phone may take to report their answer. */
const ANSWER_MS = 1000;

/**
 * A job: when the user leaves the application, locks it if it has a lock, and closes all locked pages. The list of
 * recent applications shows no picture of a locked page either.
 */
export function lockOnLeaving(): () => void {
  // The phone may have destroyed the screen but kept the application running. To the owner that is a new start.
  shutApp();
  /** Some phones ask their owner on another screen, which sends the application to the background. */
  let leftToAnswer = false;
  let isForbidden = false;

  const forbid = (forbidden: boolean) => {
    if (forbidden !== isForbidden) forbidPictures(PICTURES, forbidden);
    isForbidden = forbidden;
  };

  const stopAppState = onAppState((state) => {
    const { asking, ids } = usePageUnlocks.getState();
    if (state === 'background') {
      shutApp();
      if (asking) leftToAnswer = true;
      else closeLockedPages();
    } else if (state === 'active') {
      // Only now: the phone takes its picture after it reports `background`, when the pages are already closed.
      forbid(ids.size > 0);
      if (leftToAnswer) after(ANSWER_MS, giveUpAnswer);
    }
  });

  const giveUpAnswer = () => {
    if (leftToAnswer) closeLockedPages();
    leftToAnswer = false;
  };

  const stopUnlocks = usePageUnlocks.subscribe(({ ids, asking, failed }) => {
    if (ids.size > 0) forbid(true);
    else if (currentAppState() === 'active') forbid(false);
    if (asking || !leftToAnswer) return;
    leftToAnswer = false;
    // The user didn't answer, or isn't the owner.
    if (failed) closeLockedPages();
  });

  return () => {
    stopAppState();
    stopUnlocks();
    forbid(false);
  };
}
