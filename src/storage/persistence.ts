// The one place that joins the storage with the platform it runs on.
import { onAppState } from '@/platform/appState';
import { databases } from '@/platform/database';
import { createPersistence } from './createPersistence';

export const { startPersistence, flushSaves, retrySaves, takeRecovery, setAsideSummary } =
  createPersistence({
    databases,
    onAppState,
    // No device that this application runs on has notes from before the database.
    legacyStore: { get: async () => null, set: async () => {} },
  });
