import { flag, maybe, texts, time } from './fields';
import { deviceOnly, preference, synced, unite } from './setting';

/** What this installation has been through, and what it may tell of itself. */
export const installationSettings = {
  installedAt: deviceOnly(maybe(time())),
  onboarded: deviceOnly(flag(false)),
  tipsSeen: synced(texts(), unite),

  lockRuvo: preference(flag(false)),
  /** With the lock on, nothing of a note shows outside the application. */
  lockHideOutside: preference(flag(true)),

  crashReports: deviceOnly(flag(false)),
  crashAsked: deviceOnly(flag(false)),
};
