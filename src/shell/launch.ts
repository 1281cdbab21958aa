import { create } from 'zustand';
import { becomeOnlyWindow } from '@/platform/onlyWindow';
import { startPersistence } from '@/storage/persistence';

/** True while another window has the notes: two of them would overwrite each other. */
export const useElsewhere = create(() => false);

/** Opens the notes, as soon as no other window has them. Failures show in the notes store. */
export async function openNotes(): Promise<void> {
  try {
    await becomeOnlyWindow(() => useElsewhere.setState(true, true));
  } catch {
    // A browser without locks has no storage either, which opening the notes then tells.
  }
  useElsewhere.setState(false, true);
  await startPersistence().catch(() => {});
}
