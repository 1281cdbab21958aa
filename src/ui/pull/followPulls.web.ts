import { tellOf } from '@/state/happenings';
import { pullDistance } from './pullDistance';

/** Emits `pulled` and `letGo` when the user pulls any list beyond its top. The list itself doesn't move. */
export function followPulls(): () => void {
  const begin = ({ target, touches: [finger, second] }: TouchEvent) => {
    const list = target instanceof Element && target.closest('[role="main"]');
    if (list && finger && !second && list.scrollTop <= 0) follow(list, target, finger.clientY);
  };
  document.addEventListener('touchstart', begin, { passive: true });
  return () => document.removeEventListener('touchstart', begin);
}

/** Listens on the touched element: it gets the events of its touch even after it was removed from the page. */
function follow(list: Element, touched: Element, from: number): void {
  let distance = 0;
  const move = ({ touches: [finger] }: TouchEvent) => {
    const isAtTop = finger && list.scrollTop <= 0;
    const to = isAtTop ? pullDistance(finger.clientY - from) : 0;
    if (to !== distance) tellOf('pulled', to);
    distance = to;
  };
  const over = new AbortController();
  const end = () => {
    over.abort();
    if (distance > 0) tellOf('letGo', distance);
  };
  const options = { passive: true, signal: over.signal } as const;
  touched.addEventListener('touchmove', move as EventListener, options);
  touched.addEventListener('touchend', end, options);
  touched.addEventListener('touchcancel', end, options);
}
