const finger = window.matchMedia('(pointer: coarse)');

/** Dragging a mouse over a note selects its text. The card's menu offers what a swipe does. */
export const canSwipe = () => finger.matches;
