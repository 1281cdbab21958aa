import { screenInFront } from './screenInFront';

const SCROLLS = ['ArrowDown', 'ArrowUp', 'PageDown', 'PageUp', 'Home', 'End', ' '];

/**
 * Lets the keys that scroll do so while nothing has the focus, as after the start. The browser scrolls what has the
 * focus, and the page itself never scrolls.
 */
export function scrollByKey(): () => void {
  const pressed = ({ key, target }: KeyboardEvent) => {
    if (target !== document.body || !SCROLLS.includes(key)) return;
    screenInFront()?.focus({ preventScroll: true });
  };
  document.addEventListener('keydown', pressed);
  return () => document.removeEventListener('keydown', pressed);
}
