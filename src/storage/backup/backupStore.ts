import type { Files, WritePiece } from '@/platform/files/types';

/** A place where backups are kept. */
export type BackupStore = {
  readonly id: string;
  readonly label: string;
  /** Whether backups hold the photos too. On the phone itself they'd only be there twice. */
  readonly carriesPhotos: boolean;
  list(): Promise<string[]>;
  /** A backup that is cut off never takes the place of a whole one of that name. */
  write(name: string, produce: (write: WritePiece) => Promise<void>): Promise<void>;
  read(name: string): Promise<string | null>;
  remove(name: string): Promise<void>;
};

const FOLDER = 'Backups';

export const deviceBackups = (files: Files, label = 'On this phone'): BackupStore => ({
  id: 'device',
  label,
  carriesPhotos: false,
  list: () => files.list(FOLDER),
  write: (name, produce) => files.write(`${FOLDER}/${name}`, produce),
  read: (name) => files.read(`${FOLDER}/${name}`),
  remove: (name) => files.remove(`${FOLDER}/${name}`),
});
