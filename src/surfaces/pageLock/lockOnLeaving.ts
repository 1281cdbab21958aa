import { currentAppState, onAppState } from '@/platform/appState';
import { after } from '@/platform/clock';
import { forbidPictures } from '@/platform/screenPicture';
import { shutApp } from '../appLock/appLock';
import { closeLockedPages, usePageUnlocks } from './usePageUnlocks';

const PICTURES = 'page lock';

/** An answer that was given comes back with the application, or just before it. */
const ANSWER_MS = 1000;

/**
 * A job for the whole application: whoever leaves it leaves it shut if it has a lock, and no locked
 * page open, nor a picture of one in the list of recent applications.
 */
export function lockOnLeaving(): () => void {
  // A phone may have taken the screen away and kept the application: this is a start for its owner.
  shutApp();
  /** Some phones ask their owner on a screen that sends the application to the background. */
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
      // The phone takes its picture after the application was told to go.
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
    // Nobody came back to answer, or somebody else did.
    if (failed) closeLockedPages();
  });

  return () => {
    stopAppState();
    stopUnlocks();
    forbid(false);
  };
}
