// How a phone names a list on its lock screen, and the buttons there.
export const LIST_PREFIX = 'list:';
export const TICK_PREFIX = 'tick:';
export const PUT_AWAY = 'put-away';
