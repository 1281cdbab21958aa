import { isNumber, isPlainRecord, isText } from '@/model/exchange/checkValues';
import type { Millis } from '@/model/records';
import { now } from '@/platform/clock';
import { askInTime } from '@/platform/clock/askInTime';
import type { Files, WritePiece } from '@/platform/files/types';
import type { GoogleAccount, OpenGoogleAccount } from '@/platform/googleAccount/types';
import { CloudFull, type CloudUpload } from '../backup/backupStore';
import { ageOf, DAY_MS } from '../copies/ageOf';
import { backupsInTheWay, type DriveBackup } from './backupsInTheWay';
import { createDeviceFiles } from './deviceFiles';
import { type DriveFile, sameAccount } from './driveFiles';
import type { SyncProvider } from './provider';
import { PART_BYTES, PATIENT, tryAgain, UploadGone, uploadInParts } from './uploadInParts';

const HOST = 'https://www.googleapis.com';
const FILES = `${HOST}/drive/v3/files`;
const UPLOAD = `${HOST}/upload/drive/v3/files`;
const QUOTA = `${HOST}/drive/v3/about?fields=storageQuota`;
/** A folder that only this application sees, in the user's own account. */
const FOLDER = 'appDataFolder';
/** The fields requested for each file. */
const DRIVE_FILE = 'id,name,modifiedTime';
const DRIVE_BACKUP = 'id,name,size,appProperties';
const SCOPE = `${HOST}/auth/drive.appdata`;

/**
 * Without these limits, one lost response would stop syncing until the next start. A body may contain all notes, and
 * the connection may be slow.
 */
const LIMITS = { answer: 2 * 60_000, body: 10 * 60_000 } as const;

const OTHER_ACCOUNT =
  'Google is signed in to a different account than the one you sync with. Sync is paused: reconnect in Settings › Sync.';

const FULL = 'Your Google Drive is full. Make some room there, and Vellumary goes on by itself.';

type DriveUpload = {
  readonly id?: string | undefined;
  readonly name: string;
  readonly produce: (write: WritePiece) => Promise<void>;
  readonly kept?: CloudUpload | undefined;
  /** Don't go on with an earlier upload. */
  readonly isAnew?: boolean;
};

/** The user's Google Drive. Null if the build has no client id, or this platform has no sign-in with Google. */
export const googleDriveFor = (
  webClientId: string | null,
  openAccount: OpenGoogleAccount,
  files: Files,
): SyncProvider | null =>
  openAccount && webClientId
    ? createGoogleDrive(openAccount({ webClientId, scopes: [SCOPE] }), files, (...request) =>
        fetch(...request),
      )
    : null;

export function createGoogleDrive(
  account: GoogleAccount,
  files: Files,
  send: typeof fetch,
): SyncProvider {
  let bound: string | null = null;
  let answeredAt: Millis = 0;
  /** When old backups were last deleted to make room. The drive may take a day to count that, so wait as long. */
  let madeRoomAt: Millis | null = null;

  /**
   * Sends a request with the account's token, and again with a new one if that has expired. Resolves to the response,
   * whatever its status, but rejects if the drive is full.
   */
  async function ask(address: string, options: RequestInit = {}): Promise<Response> {
    if (!sameAccount(bound, await account.current())) throw new Error(OTHER_ACCOUNT);
    const sendWith = (token: string) => {
      const headers = { Authorization: `Bearer ${token}`, ...options.headers };
      // Drop the phone's technical message. For an empty one, `createSync` shows its own.
      return askInTime((signal) => send(address, { ...options, headers, signal }), LIMITS).catch(
        () => Promise.reject(new Error('')),
      );
    };
    const token = await account.accessToken();
    const first = await sendWith(token);
    const answer = first.status === 401 ? await sendWith(await account.accessToken(token)) : first;
    answeredAt = Date.parse(answer.headers.get('Date') ?? '') || now();
    if (answer.status === 403 && (await answer.text()).includes('storageQuotaExceeded')) {
      throw new CloudFull(FULL);
    }
    return answer;
  }

  async function request(address: string, options?: RequestInit): Promise<Response> {
    const response = await ask(address, options);
    if (!response.ok) throw new Error(`Google Drive answered ${response.status}`);
    return response;
  }

  async function find(query: string, fields: string, pageSize: number): Promise<unknown[]> {
    const search = `spaces=${FOLDER}&q=${encodeURIComponent(query)}`;
    const response = await request(`${FILES}?${search}&fields=${fields}&pageSize=${pageSize}`);
    const answer: unknown = await response.json();
    if (!isPlainRecord(answer) || !Array.isArray(answer.files)) {
      throw new Error('Google Drive’s answer couldn’t be read.');
    }
    return answer.files;
  }

  /**
   * Uploads a file, in place of the one with that `id` if there is one. Simple uploads may only have 5 MB, so all are
   * resumable. With `kept`, an upload that was interrupted in an earlier run of the application goes on. Resolves to the
   * drive's fields of the file.
   */
  async function uploadOnce(file: DriveUpload): Promise<unknown> {
    const { id, name, produce, kept, isAnew = false } = file;
    const sendTo = (address: string, isNew: boolean) =>
      uploadInParts(
        (range, body) => ask(address, { method: 'PUT', headers: { 'Content-Range': range }, body }),
        produce,
        isNew,
        kept ? PATIENT : [],
      );
    const known = isAnew ? null : kept?.address();
    if (known) {
      const answer = await sendTo(known, false).catch((error: unknown) => {
        if (error instanceof UploadGone) return null;
        throw error;
      });
      if (answer) return answer.json();
    }
    const owner = kept && { appProperties: { device: kept.device } };
    const query = `uploadType=resumable&fields=${DRIVE_FILE}`;
    const response = await request(`${UPLOAD}${id ? `/${id}` : ''}?${query}`, {
      method: id ? 'PATCH' : 'POST',
      headers: {
        'Content-Type': 'application/json; charset=UTF-8',
        'X-Upload-Content-Type': 'application/json',
      },
      body: JSON.stringify({ ...owner, ...(!id && { name, parents: [FOLDER] }) }),
    });
    const address = response.headers.get('Location');
    if (!address) throw new Error('Google Drive’s answer couldn’t be read.');
    await kept?.keep(address);
    return (await sendTo(address, true)).json();
  }

  /** Uploads a file. If the drive is full, deletes the oldest backups and tries once more. */
  const upload = (file: DriveUpload): Promise<unknown> =>
    uploadOnce(file).catch(async (error: unknown) => {
      const hasRoom = error instanceof CloudFull && (await makeRoom().catch(() => false));
      if (!hasRoom) throw error;
      return uploadOnce({ ...file, isAnew: true });
    });

  async function makeRoom(): Promise<boolean> {
    if (ageOf(madeRoomAt, now()) < DAY_MS) return false;
    const { storageQuota } = await (await request(QUOTA)).json();
    const free = Number(storageQuota.limit) - Number(storageQuota.usage);
    const inTheWay = backupsInTheWay(await listBackups(), free);
    if (inTheWay.length === 0) return false;
    madeRoomAt = now();
    for (const { id } of inTheWay) await remove(id);
    return true;
  }

  const remove = (id: string) => request(`${FILES}/${id}`, { method: 'DELETE' });

  const deviceFiles = createDeviceFiles({
    files,
    list: async () =>
      (await find("name contains 'vellumary-sync'", `files(${DRIVE_FILE})`, 200)).flatMap(readFile),
    answeredAt: () => answeredAt,
    download: async (id) => (await request(`${FILES}/${id}?alt=media`)).text(),
    upload: async (id, name, text) =>
      readFile(await upload({ id, name, produce: (write) => write(text) }))[0] ?? null,
    remove,
  });

  const listBackups = async () =>
    (await find("name contains 'Vellumary Backup '", `files(${DRIVE_BACKUP})`, 100)).flatMap(
      readBackup,
    );

  async function fileNamed(name: string): Promise<{ id: string; size: number } | null> {
    const [file] = await find(`name='${name.replaceAll("'", "\\'")}'`, 'files(id,size)', 1);
    return isPlainRecord(file) && isText(file.id) ? { id: file.id, size: Number(file.size) } : null;
  }

  async function readPart(id: string, from: number): Promise<Uint8Array> {
    const headers = { Range: `bytes=${from}-${from + PART_BYTES - 1}` };
    const response = await request(`${FILES}/${id}?alt=media`, { headers });
    return new Uint8Array(await response.arrayBuffer());
  }

  /** Downloads a text in parts: with photos it can be larger than the memory. */
  async function readInParts(id: string, size: number, take: (piece: string) => Promise<void>) {
    const decoder = new TextDecoder();
    for (let at = 0; at < size; ) {
      const bytes = await tryAgain(() => readPart(id, at), PATIENT);
      if (bytes.length === 0) throw new Error('Google Drive’s answer couldn’t be read.');
      at += bytes.length;
      await take(decoder.decode(bytes, { stream: true }));
    }
    await take(decoder.decode());
  }

  return {
    id: 'google',
    label: 'Google',
    connect: account.signIn,
    resume: account.signInSilently,
    bind: (name) => {
      bound = name;
    },
    disconnect: async () => {
      bound = null;
      await deviceFiles.forget().catch(() => {});
      await account.signOut();
    },
    read: deviceFiles.read,
    write: deviceFiles.write,

    backups: {
      id: 'google',
      label: 'Google Drive',
      carriesPhotos: true,
      list: listBackups,
      write: async (name, produce, kept) => {
        const id = (await fileNamed(name))?.id; // Two backups within a minute have the same name: replace the first.
        await upload({ id, name, produce, kept });
      },
      read: async (name) => {
        const file = await fileNamed(name);
        return file && ((take) => readInParts(file.id, file.size, take));
      },
      remove: async (name) => {
        const file = await fileNamed(name);
        if (file) await remove(file.id);
      },
    },
  };
}

function readFile(file: unknown): DriveFile[] {
  if (!isPlainRecord(file) || !isText(file.id) || !isText(file.name)) return [];
  const modifiedAt = Date.parse(String(file.modifiedTime));
  return [{ id: file.id, name: file.name, modifiedAt: isNumber(modifiedAt) ? modifiedAt : 0 }];
}

function readBackup(file: unknown): DriveBackup[] {
  if (!isPlainRecord(file) || !isText(file.id) || !isText(file.name)) return [];
  const { id, name, size, appProperties } = file;
  const device = isPlainRecord(appProperties) ? appProperties.device : undefined;
  return [{ id, name, size: Number(size) || 0, device: isText(device) ? device : undefined }];
}
