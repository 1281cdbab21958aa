import { cleanBackupSettings } from '@/model/exchange/cleanSettings';
import { laterThan } from '@/model/exchange/risingTimes';
import { type KeptSettings, keptForSync } from '@/model/exchange/settingsKinds';
import { mergeKeptSync } from '@/model/exchange/settingsMerge';
import { isSame } from '@/model/isSame';
import { whereTheyDiffer } from '@/model/layeredMap';
import type { Millis } from '@/model/records';
import type { SavedState } from '../writePlan';
import type { KeptBase } from './baseFile';
import { editsOfStranger, editsSince, type SyncBase } from './edits';
import { sameNotes } from './keepSame';
import { mergeSync, pruneTombstones } from './mergeSync';
import type { FoundDoc } from './planSync';
import type { CloudNotes } from './provider';
import { sameSyncDoc } from './syncDoc';

export type Merged = SyncBase &
  Pick<KeptBase, 'tombstones'> & { readonly at: Millis; readonly kept: KeptSettings };

/**
 * The notes and kept settings of this device with those of all the documents. `common` is what it had in
 * common with the cloud before; a stranger had nothing.
 */
export function mergeDocs(
  { data, settings }: SavedState,
  docs: readonly FoundDoc[],
  common: KeptBase,
  device: string,
  isStranger: boolean,
  now: Millis,
): Merged {
  const mergedAt = settings.syncMergedAt ?? 0;
  const times = [common.mergedAt, mergedAt, ...docs.map(({ doc }) => doc.savedAt)];
  // Later than all that is known, whatever the clocks say.
  const at = laterThan(Math.max(...times), now);
  let merged = {
    data,
    edits: isStranger
      ? editsOfStranger(common, data, device, mergedAt)
      : editsSince(common, data, device),
    tombstones: pruneTombstones(settings.syncTombstones, now),
    savedAt: isSame(data.days, common.data.days) ? common.savedAt : at,
  };
  for (const { doc } of docs) merged = mergeSync(merged, doc, now, common);
  let kept = keptForSync(settings);
  for (const { doc } of docs) {
    kept = mergeKeptSync(kept, cleanBackupSettings(doc.kept), merged.tombstones);
  }
  return { data: merged.data, edits: merged.edits, tombstones: merged.tombstones, kept, at };
}

/** A file with all of the notes in it, by its version or, when it is this device's own, its name. */
export type Holder = { readonly file: string; readonly savedAt: Millis };

/** A cloud file that says all of this already, so that there is no need to write another. */
export function findHolder(
  merged: Merged,
  docs: readonly FoundDoc[],
  { found }: CloudNotes,
  last: KeptBase | null,
): Holder | null {
  const same = docs.find(({ doc }) => sameSyncDoc(doc, merged));
  if (same) return { file: same.version, savedAt: same.doc.savedAt };
  const file = last?.heldBy;
  const isThere = found.some(({ name, version }) => name === file || version === file);
  const isAsBefore =
    last &&
    sameNotes(last.data, merged.data) &&
    isSame(last.edits, merged.edits) &&
    isSame(last.tombstones, merged.tombstones) &&
    isSame(last.kept, merged.kept);
  return file && isThere && isAsBefore ? { file, savedAt: last.savedAt } : null;
}

/** Whether a note is gone that nobody deleted. */
export function hasLost(last: KeptBase, { data, settings }: SavedState): boolean {
  const [before, after] = whereTheyDiffer(last.data.blocks, data.blocks);
  return Object.keys(before).some(
    (id) => !Object.hasOwn(after, id) && !Object.hasOwn(settings.syncTombstones, id),
  );
}
