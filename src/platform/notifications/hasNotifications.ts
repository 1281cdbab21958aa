/** Some browsers have none. It stands alone because lists ask at the start, when nothing else here is needed. */
export const hasNotifications: boolean = true;
