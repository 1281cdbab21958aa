import { create } from 'zustand';
import { keepsData } from '@/platform/keepsData';
import { leaveSignInLink } from '@/platform/links';
import { onlyWindow } from '@/platform/onlyWindow';
import { startPersistence } from '@/storage/persistence';

/** What keeps the notes from being opened before anyone has tried: only a browser knows such a thing. */
export type Obstacle = 'elsewhere' | 'privateWindow' | 'unprotected';

export const useObstacle = create<{ readonly obstacle: Obstacle | null }>(() => ({
  obstacle: null,
}));

let alone: Promise<void> | null = null;

async function waitForOthers(): Promise<void> {
  if (await onlyWindow.isOnlyWindow()) return;
  useObstacle.setState({ obstacle: 'elsewhere' });
  leaveSignInLink();
  await onlyWindow.becomeOnlyWindow();
}

/**
 * Opens the notes as soon as no other window has them: two windows would overwrite each other's
 * changes. Call it again to try again. A failure to open them shows in the notes store.
 */
export async function openNotes(): Promise<void> {
  const kept = await keepsData();
  if (kept !== 'yes') return useObstacle.setState({ obstacle: kept });
  alone ??= waitForOthers();
  await alone;
  useObstacle.setState({ obstacle: null });
  await startPersistence().catch(() => {});
}
