import { router } from 'expo-router';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';

/** Closes the settings, and goes on once Today is seen. */
export function onToday(delay: Millis, run: () => void): void {
  router.dismissTo('/');
  after(delay, run);
}
