// Each device has two files in the cloud: all its notes, and what has changed in that file since. Mostly only the second
// one is transferred. Together they are the text that the device wrote, so merging doesn't know of them.

import { deflateSync, inflateSync, strFromU8, strToU8 } from 'fflate';
import { isNumber, isPlainRecord, isText } from '@/model/exchange/checkValues';
import { parseRecord } from '@/model/exchange/parseJson';
import type { Millis } from '@/model/records';
import type { Files } from '@/platform/files/types';
import { changesFileName, type DriveFile, deviceFileName, driveFilesToRead } from './driveFiles';
import type { CloudNotes, FileVersion } from './provider';
import { applyChanges, changesIn, checksumOf, type TextChanges } from './textChanges';

/**
 * Copies of the files in the cloud that have all notes. The first line has the version and a checksum: changes to a copy
 * that the disk has damaged wouldn't fit the file in the cloud, and other devices would never get them.
 */
const FOLDER = 'sync-files';
/**
 * When the changes are longer than this, a new file of all notes takes their place. All changes since the last one are sent
 * each time, so a higher limit makes every upload larger, and a lower one sends all notes more often.
 */
const maxChanges = (text: string) => Math.max(16_000, text.length / 32);

type Drive = {
  readonly files: Files;
  readonly list: () => Promise<readonly DriveFile[]>;
  /** The time of the last answer, by the drive's clock. */
  readonly answeredAt: () => Millis;
  readonly download: (id: string) => Promise<string>;
  /** Writes a file in place of the one with that id, if there is one. Resolves to what is there then. */
  readonly upload: (
    id: string | undefined,
    name: string,
    text: string,
  ) => Promise<DriveFile | null>;
  readonly remove: (id: string) => Promise<unknown>;
};

/** A file of all notes, and its changes if there are any. */
type DeviceFile = DriveFile & { readonly whole: DriveFile; readonly changes?: DriveFile };

const versionOf = ({ id, modifiedAt }: DriveFile) => `${id} ${modifiedAt}`;

export function createDeviceFiles({ files, list, answeredAt, download, upload, remove }: Drive) {
  async function keep(file: DriveFile, text: string): Promise<void> {
    await files
      .write(`${FOLDER}/${file.name}`, (write) =>
        write(`${versionOf(file)} ${checksumOf(text)}\n${text}`),
      )
      .catch(() => {});
  }

  /** The text of that version, if it was kept and isn't damaged. */
  async function kept(file: DriveFile): Promise<string | null> {
    const copy = (await files.read(`${FOLDER}/${file.name}`).catch(() => null)) ?? '';
    const end = copy.indexOf('\n');
    const text = copy.slice(end + 1);
    return copy.slice(0, end) === `${versionOf(file)} ${checksumOf(text)}` ? text : null;
  }

  async function readText({ whole, changes }: DeviceFile): Promise<string> {
    let text = await kept(whole);
    if (text === null) {
      text = await download(whole.id);
      await keep(whole, text);
    }
    const later = changes && readChanges(await download(changes.id));
    // Changes that don't fit are older than the file of all notes, or both are being replaced right now.
    return (later && applyChanges(text, later)) ?? text;
  }

  return {
    async read(isWanted: (file: FileVersion) => boolean): Promise<CloudNotes> {
      const devices = driveFilesToRead(withChanges(await list()));
      const readAt = answeredAt();
      const found = devices.map((file, index) => ({
        ...file,
        version: [file.whole, file.changes].flatMap((one) => (one ? versionOf(one) : [])).join(' '),
        isNeeded: index === 0,
      }));
      const read = [];
      for (const file of found) {
        const { name, version, isNeeded } = file;
        if (!isWanted({ name, version })) continue;
        const reading = readText(file);
        const text = await (isNeeded ? reading : reading.catch(() => null));
        read.push({ name, version, isNeeded, text });
      }
      return { readAt, found, files: read };
    },

    async write(text: string, deviceId: string, isAnew = false): Promise<void> {
      const name = deviceFileName(deviceId);
      const changesName = changesFileName(deviceId);
      const all = await list();
      const own = withChanges(all).find((file) => file.name === name);
      const before = own && !isAnew && (await kept(own.whole));
      const changes = before && JSON.stringify(changesIn(text, before));
      if (changes && changes.length < maxChanges(text)) {
        await upload(own.changes?.id, changesName, compress(changes));
      } else {
        const written = await upload(own?.whole.id, name, text);
        if (written) await keep(written, text);
        if (own?.changes) await remove(own.changes.id);
      }
      // The drive allows two files with the same name. On other devices, their copies would replace each other, so each
      // change would make those devices download all notes again.
      const doubles = [name, changesName].flatMap((one) =>
        all.filter((file) => file.name === one).slice(1),
      );
      for (const { id } of doubles) await remove(id).catch(() => {});
    },

    /** Removes the copies from this device. */
    async forget(): Promise<void> {
      for (const name of await files.list(FOLDER)) await files.remove(`${FOLDER}/${name}`);
    },
  };
}

/** The files of all notes, each with its changes and the time of the later one. */
const withChanges = (all: readonly DriveFile[]): DeviceFile[] =>
  all.map((whole) => {
    const changes = all.find(({ name }) => name === whole.name.replace(/\.json$/, '.changes.json'));
    const modifiedAt = Math.max(whole.modifiedAt, changes?.modifiedAt ?? 0);
    return { ...whole, modifiedAt, whole, ...(changes && { changes }) };
  });

/** Compresses a text to about a fifth. A phone needs milliseconds for the changes, but seconds for a file of all notes. */
const compress = (text: string) => btoa(strFromU8(deflateSync(strToU8(text)), true));

/** Empty if the text is damaged. */
function decompress(text: string): string {
  try {
    return strFromU8(inflateSync(strToU8(atob(text), true)));
  } catch {
    return '';
  }
}

function readChanges(text: string): TextChanges | null {
  const file = parseRecord(decompress(text));
  const isPart = (part: unknown) =>
    isText(part) || (Array.isArray(part) && part.length === 2 && part.every(isNumber));
  return isPlainRecord(file) &&
    isText(file.head) &&
    isNumber(file.sum) &&
    Array.isArray(file.parts) &&
    file.parts.every(isPart)
    ? (file as TextChanges)
    : null;
}
