// Ids of the notifications that show a list on the lock screen, and of their buttons.
export const LIST_PREFIX = 'list:';
export const TICK_PREFIX = 'tick:';
export const PUT_AWAY = 'put-away';
