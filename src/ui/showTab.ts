import { router } from 'expo-router';

/**
 * Shows a tab's own screen, and closes whatever was opened in that tab. The router's `navigate` would open the
 * tab's screen a second time instead.
 */
export const showTab = (path: '/' | '/pages' | '/calendar' | '/saved') => router.dismissTo(path);
