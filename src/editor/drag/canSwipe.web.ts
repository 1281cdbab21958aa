const finger = window.matchMedia('(pointer: coarse)');

/** A mouse that is drawn over a note selects its text; the card's menu does what a swipe does. */
export const canSwipe = () => finger.matches;
