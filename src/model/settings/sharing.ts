import { flag, mapOf, text, texts } from './fields';
import { deviceOnly, ownRow, preference } from './setting';

export const sharingSettings = {
  shareExplained: preference(flag(false)),
  /** The user's name for those who share with them. */
  shareName: preference(text()),
  /** The server doesn't have `shareName` yet. */
  shareNameUnsent: deviceOnly(flag(false)),
  /** Share id to the document that was last in common with the others. */
  shareBases: ownRow(deviceOnly(mapOf({ read: (value) => value }))),

  /** Texts and files from other applications that are in a note already. */
  sharesImported: deviceOnly(texts()),
  /** Inbox name to the keys already applied. */
  inboxApplied: deviceOnly(mapOf(texts())),
};
