import { flushSaves, startPersistence } from '../persistence';
import { appliedKeys, type InboxName, rememberApplied } from './appliedKeys';

/** The number of keys kept. No phone reports older changes than that again. */
const REMEMBERED = 50;

/**
 * Changes the notes for an action outside the application, such as a button in a notification. Resolves when
 * the change is on disk, and fails when it can't be saved.
 *
 * A phone may report one action several times, even to a later start. So its key is saved together with the
 * change, and a known key changes nothing.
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
