/** Whether cards are swiped here. */
export const canSwipe = () => true;
