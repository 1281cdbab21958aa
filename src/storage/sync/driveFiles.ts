import type { Millis } from '@/model/records';

/** The one file that devices shared in earlier versions. It is still read. */
export const LEGACY_FILE = 'vellumary-sync.json';

/** Tombstones are kept for twice as long, so no file that is read can bring a deleted note back. */
const READ_FOR_MS: Millis = 60 * 24 * 60 * 60 * 1000;

export type DriveFile = { readonly id: string; readonly name: string; readonly modifiedAt: Millis };

/** The file that this device writes: each has one of its own. */
export const deviceFileName = (deviceId: string): string =>
  `vellumary-sync-${deviceId.replace(/[^A-Za-z0-9_-]/g, '')}.json`;

/** The file with what has changed since the device's file was written. Earlier versions of the application ignore it. */
export const changesFileName = (deviceId: string): string =>
  deviceFileName(deviceId).replace(/\.json$/, '.changes.json');

const isSyncFile = ({ name }: DriveFile) =>
  name === LEGACY_FILE || /^vellumary-sync-[A-Za-z0-9_-]+\.json$/.test(name);

/**
 * The newest file and those written up to two months before it. Older ones were merged into later files long ago. Their age
 * is counted from the newest file, not from this device's clock, which may be wrong.
 */
export function driveFilesToRead<T extends DriveFile>(files: readonly T[]): readonly T[] {
  const found = files.filter(isSyncFile).toSorted((a, b) => b.modifiedAt - a.modifiedAt);
  const newest = found[0]?.modifiedAt ?? 0;
  return found.filter(({ modifiedAt }) => modifiedAt >= newest - READ_FOR_MS);
}

export function sameAccount(ours: string | null, theirs: string | null): boolean {
  const name = (account: string | null) => account?.trim().toLowerCase() ?? '';
  return name(ours) !== '' && name(ours) === name(theirs);
}
