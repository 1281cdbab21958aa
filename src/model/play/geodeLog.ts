import { own } from '@/model/own';
import { count, mapOf, record } from '@/model/settings/fields';

/** How many geodes were opened, and what was found in them. */
export const geodeLog = record({ cracked: count(), shelf: mapOf(count()) });

export type GeodeLog = typeof geodeLog.first;

export function mergeGeodes(ours: GeodeLog, theirs: GeodeLog): GeodeLog {
  const shelf = { ...ours.shelf };
  for (const [find, found] of Object.entries(theirs.shelf)) {
    shelf[find] = Math.max(own(shelf, find) ?? 0, found);
  }
  return { ...ours, shelf, cracked: Math.max(ours.cracked, theirs.cracked) };
}
