import type { Millis } from '@/model/records';
import { dayKeyFor, todayKey } from '@/model/time/dayKey';
import { formatShortDaySeen } from '@/model/time/formatDay';
import { after, now } from '@/platform/clock';
import { every } from '@/platform/clock/every';
import { offerSync } from '@/screens/settings/sections/offerSync';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { providerById } from '@/storage/clouds';
import { ageOf, DAY_MS } from '@/storage/copies/ageOf';
import { useSyncStatus } from '@/storage/sync/syncStatus';

const MISSED_MS: Millis = 7 * DAY_MS;
/** Wait for the second sync: the first often fails, because a phone that was asleep has no network yet. */
const FIRST_MS: Millis = 70_000;
const AGAIN_MS: Millis = 3_600_000;

/**
 * The background job that tells the user when notes haven't synced for a week, and again every week. Otherwise only the
 * settings say so, and a user whose sign-in has ended would find out when the phone is lost.
 */
export function tellOfMissedSync(): () => void {
  const cancelFirst = after(FIRST_MS, tellIfMissed);
  const stop = every(AGAIN_MS, tellIfMissed);
  return () => {
    cancelFirst();
    stop();
  };
}

function tellIfMissed(): void {
  const { settings, updateSettings } = useNotes.getState();
  const { syncProvider, syncLastAt, syncMissedAt } = settings;
  const provider = providerById(syncProvider);
  if (!provider || syncLastAt === null) return;
  if (useSyncStatus.getState().state !== 'error') return;
  if ([syncLastAt, syncMissedAt].some((time) => ageOf(time, now()) < MISSED_MS)) return;
  updateSettings({ syncMissedAt: now() });
  useUI.getState().showToast({
    kind: 'info',
    message: `Your notes haven’t synced since ${formatShortDaySeen(todayKey(), dayKeyFor(syncLastAt))}`,
    actionLabel: 'See Why',
    onAction: () => void offerSync(provider, true),
    durationMs: 8000,
    unasked: true,
  });
}
