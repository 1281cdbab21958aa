import { create } from 'zustand';
import { keepsData } from '@/platform/keepsData';
import { becomeOnlyWindow } from '@/platform/onlyWindow';
import { startPersistence } from '@/storage/persistence';

/** What keeps the notes from being opened before anyone has tried: only a browser knows such a thing. */
export type Obstacle = 'elsewhere' | 'noStorage';

export const useObstacle = create<{ readonly obstacle: Obstacle | null }>(() => ({
  obstacle: null,
}));

let alone: Promise<void> | null = null;

/**
 * Opens the notes as soon as no other window has them: two windows would overwrite each other's
 * changes. Call it again to try again. A failure to open them shows in the notes store. `onBegun` is
 * called when the database is being opened, or when something keeps it from that.
 */
export async function openNotes(onBegun = () => {}): Promise<void> {
  const meet = (obstacle: Obstacle) => {
    useObstacle.setState({ obstacle });
    onBegun();
  };
  if (!(await keepsData())) return meet('noStorage');
  alone ??= becomeOnlyWindow(() => meet('elsewhere'));
  await alone;
  useObstacle.setState({ obstacle: null });
  const opened = startPersistence().catch(() => {});
  onBegun();
  await opened;
}
