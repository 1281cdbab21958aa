import type { Millis } from '@/model/records';
import type { BackupStore } from '../backup/backupStore';

/** The notes that the devices of a user keep in a cloud. */
export type CloudNotes = {
  /** All files, newest first. */
  readonly found: readonly (FileVersion & { readonly modifiedAt: Millis })[];
  /** Those that were wanted. */
  readonly files: readonly CloudFile[];
};

export type FileVersion = {
  readonly name: string;
  /** Another content has another version. */
  readonly version: string;
};

type CloudFile = FileVersion & {
  /** Nothing may be written without it. That holds for the newest file of all. */
  readonly isNeeded: boolean;
  /** Null when it couldn't be read. */
  readonly text: string | null;
};

/** A cloud of the user's own, in which their devices keep the notes in step. */
export type SyncProvider = {
  readonly id: 'google';
  readonly label: string;
  /** Lets the user sign in, and gives the account's name; null when they don't. */
  connect(): Promise<string | null>;
  /** Signs in as before, without asking. */
  resume(): Promise<string | null>;
  /** Every request fails unless this is the account that is signed in. */
  bind(account: string | null): void;
  disconnect(): Promise<void>;
  /** Finds the files and reads those that are wanted. */
  read(isWanted: (file: FileVersion) => boolean): Promise<CloudNotes>;
  /** Stores the text as this device's file. */
  write(text: string, deviceId: string): Promise<void>;
  readonly backups: BackupStore;
};
