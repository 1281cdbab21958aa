import type { Millis } from '@/model/records';
import type { BackupStore } from '../backup/backupStore';

/** The sync files in a user's cloud. */
export type CloudNotes = {
  /** When they were listed, by the cloud's clock: this device's own may be wrong by days. */
  readonly readAt: Millis;
  /** All files, newest first. */
  readonly found: readonly (FileVersion & { readonly modifiedAt: Millis })[];
  /** The files that were downloaded. */
  readonly files: readonly CloudFile[];
};

export type FileVersion = {
  readonly name: string;
  /** Changes with the content. */
  readonly version: string;
};

type CloudFile = FileVersion & {
  /** The pass must stop if it can't be read. True for the newest file. */
  readonly isNeeded: boolean;
  /** Null when it couldn't be read. */
  readonly text: string | null;
};

/** A cloud storage of the user's through which their devices sync. */
export type SyncProvider = {
  readonly id: 'google';
  readonly label: string;
  /** Shows the sign-in. Resolves to the account's name, or null when the user cancels. */
  connect(): Promise<string | null>;
  /** Signs in silently. */
  resume(): Promise<string | null>;
  /** From now on requests fail unless this account is signed in. */
  bind(account: string | null): void;
  disconnect(): Promise<void>;
  /** Lists the files and downloads those that `isWanted` accepts. */
  read(isWanted: (file: FileVersion) => boolean): Promise<CloudNotes>;
  /** Uploads the text as this device's file. With `isAnew`, nothing of its earlier texts remains in the cloud. */
  write(text: string, deviceId: string, isAnew?: boolean): Promise<void>;
  readonly backups: BackupStore;
};
