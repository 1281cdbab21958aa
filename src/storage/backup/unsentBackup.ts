// A backup that is being uploaded to a cloud. Hundreds of photos take minutes, and a phone may end the
// application long before. So the backup's text without photos is kept, with the address of the upload. A
// later start produces exactly the same text again, photos included, and the upload continues where it
// stopped.

import { isNumber, isText } from '@/model/exchange/checkValues';
import { parseRecord } from '@/model/exchange/parseJson';
import type { Millis } from '@/model/records';
import type { Files, WritePiece } from '@/platform/files/types';
import type { KeptUpload } from './backupStore';
import { type BackupContent, writeBackup } from './writeBackup';

/** The backup's text, with every photo empty. */
const NOTES = 'unsent-backup.json';
const UPLOAD = 'unsent-upload.json';

type Upload = {
  /** The cloud account that receives it. */
  readonly account: string | null;
  readonly exportedAt: Millis;
  readonly address: string | null;
};

export type UnsentBackup = {
  readonly exportedAt: Millis;
  readonly produce: (write: WritePiece) => Promise<void>;
  readonly kept: KeptUpload;
};

type Photos = {
  readonly exists: (file: string) => Promise<boolean>;
  readonly read: (file: string) => Promise<string | null>;
};

/** A photo can't be read any more. The text without it is another one, so the upload must begin again. */
export class PhotoLost extends Error {}

export function unsentBackups(files: Files, photos: Photos) {
  const keep = (upload: Upload) => files.write(UPLOAD, (write) => write(JSON.stringify(upload)));

  async function forget(): Promise<void> {
    await files.remove(UPLOAD);
    await files.remove(NOTES);
  }

  function resume(upload: Upload): UnsentBackup {
    let { address } = upload;
    return {
      exportedAt: upload.exportedAt,
      kept: {
        address: () => address,
        keep: (next) => {
          address = next;
          return keep({ ...upload, address });
        },
      },
      produce: async (write) => {
        const text = await files.read(NOTES);
        if (text === null) throw new Error('The unfinished backup was deleted.');
        await putInPhotos(text, write, async (file) => {
          const photo = await photos.read(file);
          if (photo !== null) return photo;
          await forget();
          throw new PhotoLost(`The photo ${file} couldn’t be read.`);
        });
      },
    };
  }

  return {
    /** The backup whose upload to this account was interrupted. */
    async find(account: string | null): Promise<UnsentBackup | null> {
      const upload = parseRecord((await files.read(UPLOAD).catch(() => null)) ?? '');
      if (!upload) return null;
      if (upload.account !== account || !isNumber(upload.exportedAt)) {
        await forget();
        return null;
      }
      const address = isText(upload.address) ? upload.address : null;
      return resume({ account, exportedAt: upload.exportedAt, address });
    },
    /** With `tryPhotos`, the backup leaves out photos whose file is there but damaged. That takes reading each. */
    async begin(
      content: BackupContent,
      account: string | null,
      { tryPhotos = false } = {},
    ): Promise<UnsentBackup> {
      await forget();
      const isWhole = async (file: string) =>
        tryPhotos ? (await photos.read(file)) !== null : photos.exists(file);
      const readPhoto = async (file: string) => ((await isWhole(file)) ? '' : null);
      await files.write(NOTES, (write) =>
        writeBackup({ ...content, readPhoto }, async (piece) => write(piece)),
      );
      const upload = { account, exportedAt: content.exportedAt, address: null };
      await keep(upload);
      return resume(upload);
    },
    forget,
  };
}

/** Writes a backup that `writeBackup` wrote with empty photos, and puts in their content one by one. */
async function putInPhotos(
  text: string,
  write: WritePiece,
  read: (file: string) => Promise<string>,
): Promise<void> {
  const begin = Math.max(0, text.indexOf('\n  "photos": {'));
  const photos = text.slice(begin, text.indexOf('\n  }', begin));
  let written = 0;
  for (const { 0: line, 1: file = '', index } of photos.matchAll(PHOTO)) {
    const at = begin + index + line.length;
    await write(text.slice(written, at));
    await write(await read(file));
    written = at;
  }
  await write(text.slice(written));
}

/** A line of the member `photos`, up to where the content belongs. */
const PHOTO = /^ {4}"([\w-]+\.jpg)": "(?="(?:,|$))/gm;
