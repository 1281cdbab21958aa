import { create } from 'zustand';
import { keepsData } from '@/platform/keepsData';
import { leaveSignInLink } from '@/platform/links';
import { onlyWindow } from '@/platform/onlyWindow';
import { startPersistence } from '@/storage/persistence';

/** Why a browser can't open the notes at all: another window has them, or it doesn't let this page save data. */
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
 * Opens the notes once no other window has them open: two windows would overwrite each other's changes. Call this again
 * to retry. If opening fails, the store's `openFailed` tells why.
 */
export async function loadNotes(): Promise<void> {
  const kept = await keepsData();
  if (kept !== 'yes') return useObstacle.setState({ obstacle: kept });
  alone ??= waitForOthers();
  await alone;
  useObstacle.setState({ obstacle: null });
  await startPersistence().catch(() => {});
}
