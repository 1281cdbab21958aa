export const hasNotifications: boolean = 'Notification' in globalThis;
