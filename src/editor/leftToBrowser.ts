import { canSwipe } from './swipe/canSwipe';

/**
 * What the browser still does where a gesture listens: it scrolls, and a mouse selects text. It has
 * to be said with the gesture, since the detector forgets what it is told whenever the gesture changes.
 */
export const leftToBrowser = () => ({
  touchAction: 'pan-y',
  userSelect: canSwipe() ? 'none' : 'auto',
});
