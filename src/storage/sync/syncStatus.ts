import { create } from 'zustand';

export type SyncStatus = {
  readonly state: 'off' | 'syncing' | 'idle' | 'error';
  /** A finished sentence about the error. */
  readonly message?: string;
  /** The cloud is empty, and the user must agree before this device's notes go there. */
  readonly ask?: true;
};

/** The state of syncing. A failed pass is reported only here. */
export const useSyncStatus = create<SyncStatus>(() => ({ state: 'off' }));
