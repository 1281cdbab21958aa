import { currentAppState, onAppState } from '@/platform/appState';
import { useUI } from '@/state/useUI';

/** Starts something whenever the application is in front and nobody writes, and stops it after. */
export function whileIdle(start: () => () => void): () => void {
  let inFront = currentAppState() === 'active';
  let stop: (() => void) | null = null;

  const follow = ({ editing, focusedKey } = useUI.getState()) => {
    const idle = inFront && editing === null && focusedKey === null;
    if (idle === (stop !== null)) return;
    stop?.();
    stop = idle ? start() : null;
  };
  const leaveUI = useUI.subscribe(follow);
  const leaveAppState = onAppState((state) => {
    inFront = state === 'active';
    follow();
  });
  follow();

  return () => {
    leaveUI();
    leaveAppState();
    stop?.();
  };
}
