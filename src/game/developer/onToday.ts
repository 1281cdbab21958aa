import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { showTab } from '@/ui/showTab';

/** Closes the settings, and calls `run` when Today is visible. */
export function onToday(delay: Millis, run: () => void): void {
  showTab('/');
  after(delay, run);
}
