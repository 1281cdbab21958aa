import type { StoredBackup } from '../backup/backupStore';
import { newestOfEach } from '../backup/backupTimes';

export type DriveBackup = StoredBackup & { readonly id: string; readonly size: number };

/** How much room the next backup needs, compared with the largest one so far. */
const GROWTH = 1.5;

/**
 * The oldest backups, as many as must be deleted from a full drive to make room for the next one and for the notes. Each
 * backup has all photos, so eight of them may be what fills the drive. The newest of each device always stays. Empty if
 * the drive would still be full after all others were deleted.
 */
export function backupsInTheWay(
  backups: readonly DriveBackup[],
  free: number,
): readonly DriveBackup[] {
  const newest = newestOfEach(backups);
  const old = backups
    .filter(({ name }) => !newest.includes(name))
    .toSorted((a, b) => (a.name < b.name ? -1 : 1));
  const needed = GROWTH * Math.max(0, ...backups.map(({ size }) => size));
  let room = free;
  const inTheWay = old.filter(({ size }) => {
    if (room >= needed) return false;
    room += size;
    return true;
  });
  return room > 0 ? inTheWay : [];
}
