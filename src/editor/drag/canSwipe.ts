/** Whether cards can be swiped. */
export const canSwipe = () => true;
