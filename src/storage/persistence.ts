// The one place that joins the storage with the platform it runs on.

import { SETTINGS } from '@/model/settings';
import { onAppState } from '@/platform/appState';
import { APP_VERSION } from '@/platform/build';
import { databases } from '@/platform/database';
import { keyValue } from '@/platform/keyValue';
import { lastWords } from '@/platform/lastWords';
import { useNotes } from '@/state/useNotes';
import { STORE_VERSION } from './database/migrations';
import { takeOpened } from './launch/openAhead';
import { createPersistence } from './saving/createPersistence';

export const {
  startPersistence,
  flushSaves,
  retrySaves,
  sweepDeleted,
  forgetDeleted,
  findStored,
  whenChecked,
  takeRecovery,
  setAsideSummary,
  setAsideFiles,
} = createPersistence(useNotes, {
  databases,
  onAppState,
  lastWords,
  legacyStore: keyValue,
  // A build that knows other settings or writes another format is another version, too.
  version: APP_VERSION && [APP_VERSION, STORE_VERSION, Object.keys(SETTINGS).length].join('/'),
  takeOpened,
});
