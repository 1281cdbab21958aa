import type { Files, ReadText, WritePiece } from '@/platform/files/types';

/** Remembers where an interrupted upload can continue, even after a restart of the application. */
export type KeptUpload = {
  /** The address that the cloud gave to the upload, or null before it has begun. */
  address(): string | null;
  keep(address: string): Promise<void>;
};

export type CloudUpload = KeptUpload & {
  /** The device whose notes and photos it holds. */
  readonly device: string;
};

/** The user's cloud has no room left. The message is for them. */
export class CloudFull extends Error {}

export type StoredBackup = {
  readonly name: string;
  /** The device that made it, where several use the place. */
  readonly device?: string | undefined;
};

/** A place where backups are kept. */
export type BackupStore = {
  readonly id: string;
  readonly label: string;
  /** Whether backups hold the photos too. On the phone itself they'd only be there twice. */
  readonly carriesPhotos: boolean;
  list(): Promise<readonly StoredBackup[]>;
  /** An interrupted write never replaces a whole backup of the same name. */
  write(
    name: string,
    produce: (write: WritePiece) => Promise<void>,
    upload?: CloudUpload,
  ): Promise<void>;
  /** Null where there is no such backup. */
  read(name: string): Promise<ReadText | null>;
  remove(name: string): Promise<void>;
};

const FOLDER = 'Backups';

export const deviceBackups = (files: Files, label = 'On this phone'): BackupStore => ({
  id: 'device',
  label,
  carriesPhotos: false,
  list: async () => (await files.list(FOLDER)).map((name) => ({ name })),
  write: (name, produce) => files.write(`${FOLDER}/${name}`, produce),
  read: async (name) => {
    const text = await files.read(`${FOLDER}/${name}`);
    return text === null ? null : (take) => take(text);
  },
  remove: (name) => files.remove(`${FOLDER}/${name}`),
});
