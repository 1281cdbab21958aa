import { flushSaves, startPersistence } from '../persistence';
import { appliedKeys, type InboxName, rememberApplied } from './appliedKeys';

/** The oldest are forgotten first: no phone reports so many things again. */
const REMEMBERED = 50;

/**
 * Changes the notes for something that was done outside the application, whether that is open, starting
 * or closed. Ends when the change is on disk, and fails when it can't get there.
 *
 * A phone may report one thing several times, also to a later start. So its key is saved together with
 * what it changed, and a known key changes nothing.
 */
export async function changeOnce(from: InboxName, key: string, change: () => void): Promise<void> {
  await startPersistence();
  const known = appliedKeys(from);
  if (!known.includes(key)) {
    change();
    rememberApplied(from, [...known, key].slice(-REMEMBERED));
  }
  await flushSaves();
}
