import { own } from '@/model/own';
import type { Millis } from '@/model/records';
import type { Settings } from '@/model/settings';

/** Notes that something was deleted, so that neither a restore nor a sync brings it back. */
export function tombstone(settings: Settings, ids: readonly string[], now: Millis): Settings {
  if (ids.length === 0) return settings;
  const deleted = Object.fromEntries(ids.map((id) => [id, now]));
  return { ...settings, syncTombstones: { ...settings.syncTombstones, ...deleted } };
}

/** When a record comes back: younger than its tombstone, or the next sync would remove it again. */
export const restoredAt = (settings: Settings, id: string, now: Millis): Millis =>
  Math.max(now, (own(settings.syncTombstones, id) ?? 0) + 1);
