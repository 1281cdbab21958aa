import { currentAppState, onAppState } from '@/platform/appState';
import { forbidPictures } from '@/platform/screenPicture';
import { closeLockedPages, usePageUnlocks } from './usePageUnlocks';

const PICTURES = 'page lock';

/**
 * A job for the whole application: whoever leaves it leaves no locked page open, nor a picture of one
 * in the list of recent applications.
 */
export function lockOnLeaving(): () => void {
  /** Some phones ask their owner on a screen that sends the application to the background. */
  let leftToAnswer = false;
  let isForbidden = false;

  const forbid = (forbidden: boolean) => {
    if (forbidden !== isForbidden) forbidPictures(PICTURES, forbidden);
    isForbidden = forbidden;
  };

  const stopAppState = onAppState((state) => {
    const { asking, ids } = usePageUnlocks.getState();
    if (state === 'background' && asking) leftToAnswer = true;
    else if (state === 'background') closeLockedPages();
    // The phone takes its picture after the application was told to go.
    else if (state === 'active') forbid(ids.size > 0);
  });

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
