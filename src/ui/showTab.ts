import { router } from 'expo-router';

/**
 * Shows a tab's own screen, and goes back to it from whatever was opened there. The router's `navigate`
 * would lay a second one over that, whose notes stand on both.
 */
export const showTab = (path: '/' | '/pages' | '/calendar' | '/saved') => router.dismissTo(path);
