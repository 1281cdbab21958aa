import { currentAppState, onAppState } from '@/platform/appState';
import { useUI } from '@/state/useUI';
import { scrolling } from '../scroll/scrolled';
import { whileAttended } from './whileAttended';

/**
 * For everything that moves by itself. Runs it only while the application is in front, the user neither
 * writes nor scrolls, and has touched the application in the last two minutes.
 */
export function whileIdle(start: () => () => void): () => void {
  let inFront = currentAppState() === 'active';
  let runs = false;
  let stop = () => {};

  const run = (should: boolean) => {
    if (should === runs) return;
    // Set this first: `start` and `stop` may change the state that is followed here.
    runs = should;
    if (should) stop = whileAttended(start);
    else stop();
  };
  const follow = ({ editing, focusedKey } = useUI.getState()) =>
    run(inFront && editing === null && focusedKey === null && !scrolling.getState().scrolls);

  const leaveUI = useUI.subscribe((ui) => follow(ui));
  const leaveScrolling = scrolling.subscribe(() => follow());
  const leaveAppState = onAppState((state) => {
    inFront = state === 'active';
    follow();
  });
  follow();

  return () => {
    leaveUI();
    leaveScrolling();
    leaveAppState();
    run(false);
  };
}
