/**
 * False in browsers without notifications. In a file of its own, as it is needed at the start, when nothing
 * else here should be loaded.
 */
export const hasNotifications: boolean = true;
