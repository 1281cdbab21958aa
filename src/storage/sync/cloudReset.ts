import { keptForSync } from '@/model/exchange/settingsKinds';
import { reviveKept } from '@/model/exchange/settingsMerge';
import { reviveRestored } from '@/model/exchange/tombstone';
import { EMPTY_DATA } from '@/model/kinds';
import type { Millis, NoteData } from '@/model/records';
import type { Settings, Tombstones } from '@/model/settings';
import { placeNotes } from '../recoverNotes';

type Kept = { readonly data: NoteData; readonly settings: Settings };

/** Deletes every note, page, template, starter and repeating note, so that other devices do so too. */
export function clearForCloudReset(data: NoteData, settings: Settings, now: Millis): Kept {
  const { userPresets, userStarters, schedules } = settings;
  const records = [...Object.values(data.blocks), ...Object.values(data.pages)];
  const deleted: Tombstones = Object.fromEntries([
    ...records.map(({ id, updatedAt }) => [id, Math.max(now, updatedAt)]),
    ...[...userPresets, ...userStarters, ...schedules].map(({ id }) => [id, now]),
  ]);
  const syncTombstones = { ...settings.syncTombstones, ...deleted };
  return {
    data: EMPTY_DATA,
    settings: { ...settings, userPresets: [], userStarters: [], schedules: [], syncTombstones },
  };
}

/**
 * Takes that back. The deletion may have reached the cloud all the same, so everything returns as a restore
 * would bring it: younger than its deletion.
 */
export function undoCloudReset(before: Kept, { data, settings }: Kept, now: Millis): Kept {
  const { syncTombstones } = settings;
  // What has come from other devices meanwhile is there already.
  const blocks = { ...before.data.blocks, ...data.blocks };
  const pages = { ...before.data.pages, ...data.pages };
  const all = placeNotes(blocks, { ...data.days, ...before.data.days }, pages);
  const kept = reviveKept(keptForSync(settings), keptForSync(before.settings), syncTombstones);
  return {
    data: reviveRestored(data, all, syncTombstones, now),
    settings: { ...settings, ...kept },
  };
}
