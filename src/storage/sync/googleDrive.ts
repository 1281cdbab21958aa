import { isNumber, isPlainRecord, isText } from '@/model/exchange/checkValues';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import type { GoogleAccount, OpenGoogleAccount } from '@/platform/googleAccount/types';
import { type DriveFile, deviceFileName, driveFilesToRead, sameAccount } from './driveFiles';
import type { SyncProvider } from './provider';

const HOST = 'https://www.googleapis.com';
const FILES = `${HOST}/drive/v3/files`;
const UPLOAD = `${HOST}/upload/drive/v3/files`;
/** A folder that only this application sees, in the user's own account. */
const FOLDER = 'appDataFolder';
const SCOPE = `${HOST}/auth/drive.appdata`;

/** A phone itself would wait for ever, and nothing would be synced any more. */
const LIMIT_MS: Millis = 2 * 60_000;
/** Backups hold photos. */
const BACKUP_LIMIT_MS: Millis = 30 * 60_000;

const OTHER_ACCOUNT =
  'Google is signed in to a different account than the one you sync with. Sync is paused: reconnect in Settings › Sync.';

/** The Google Drive of the user, where the build is registered with Google and the place has a sign-in. */
export const googleDriveFor = (
  webClientId: string | null,
  openAccount: OpenGoogleAccount,
): SyncProvider | null =>
  openAccount && webClientId
    ? createGoogleDrive(openAccount({ webClientId, scopes: [SCOPE] }), (...request) =>
        fetch(...request),
      )
    : null;

export function createGoogleDrive(account: GoogleAccount, send: typeof fetch): SyncProvider {
  let bound: string | null = null;

  async function request(
    address: string,
    options: RequestInit = {},
    limit: Millis = LIMIT_MS,
  ): Promise<Response> {
    if (!sameAccount(bound, await account.current())) throw new Error(OTHER_ACCOUNT);
    const sendWith = (token: string) => {
      const headers = { Authorization: `Bearer ${token}`, ...options.headers };
      const limiter = new AbortController();
      const cancel = after(limit, () => limiter.abort());
      return (
        send(address, { ...options, headers, signal: limiter.signal })
          // What a phone says of its network is nothing for people.
          .catch(() => Promise.reject(new Error('')))
          .finally(cancel)
      );
    };
    const token = await account.accessToken();
    const first = await sendWith(token);
    const isRefused = first.status === 401;
    const response = isRefused ? await sendWith(await account.accessToken(token)) : first;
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

  const download = async (id: string) => (await request(`${FILES}/${id}?alt=media`)).text();

  async function create(
    name: string,
    text: string,
    boundary: string,
    limit?: Millis,
  ): Promise<void> {
    const body = [
      `--${boundary}`,
      'Content-Type: application/json; charset=UTF-8',
      '',
      JSON.stringify({ name, parents: [FOLDER] }),
      `--${boundary}`,
      'Content-Type: application/json',
      '',
      text,
      `--${boundary}--`,
      '',
    ].join('\r\n');
    const headers = { 'Content-Type': `multipart/related; boundary=${boundary}` };
    await request(
      `${UPLOAD}?uploadType=multipart&fields=id`,
      { method: 'POST', headers, body },
      limit,
    );
  }

  const syncFiles = async (): Promise<DriveFile[]> =>
    (await find("name contains 'vellumary-sync'", 'files(id,name,modifiedTime)', 200)).flatMap(
      readFile,
    );

  async function idOf(name: string): Promise<string | null> {
    const [file] = await find(`name='${name.replaceAll("'", "\\'")}'`, 'files(id)', 1);
    return isPlainRecord(file) && isText(file.id) ? file.id : null;
  }

  return {
    id: 'google',
    label: 'Google',
    connect: account.signIn,
    resume: account.signInSilently,
    bind: (name) => {
      bound = name;
    },
    disconnect: () => {
      bound = null;
      return account.signOut();
    },

    read: async (isWanted) => {
      const found = driveFilesToRead(await syncFiles()).map((file, index) => ({
        ...file,
        version: `${file.id} ${file.modifiedAt}`,
        isNeeded: index === 0,
      }));
      const files = [];
      for (const { id, name, version, isNeeded } of found) {
        if (!isWanted({ name, version })) continue;
        const reading = download(id);
        const text = await (isNeeded ? reading : reading.catch(() => null));
        files.push({ name, version, isNeeded, text });
      }
      return { found, files };
    },

    write: async (text, deviceId) => {
      const name = deviceFileName(deviceId);
      const own = (await syncFiles()).find((file) => file.name === name);
      if (!own) return create(name, text, 'vellumary-sync');
      const headers = { 'Content-Type': 'application/json' };
      await request(`${UPLOAD}/${own.id}?uploadType=media`, {
        method: 'PATCH',
        headers,
        body: text,
      });
    },

    backups: {
      id: 'google',
      label: 'Google Drive',
      carriesPhotos: true,
      list: async () =>
        (await find("name contains 'Vellumary Backup '", 'files(name)', 100)).flatMap((file) =>
          isPlainRecord(file) && isText(file.name) ? file.name : [],
        ),
      write: async (name, produce) => {
        const pieces: string[] = [];
        await produce(async (piece) => {
          pieces.push(typeof piece === 'string' ? piece : new TextDecoder().decode(piece));
        });
        await create(name, pieces.join(''), 'vellumary-backup', BACKUP_LIMIT_MS);
      },
      read: async (name) => {
        const id = await idOf(name);
        return id === null ? null : download(id);
      },
      remove: async (name) => {
        const id = await idOf(name);
        if (id !== null) await request(`${FILES}/${id}`, { method: 'DELETE' });
      },
    },
  };
}

function readFile(file: unknown): DriveFile[] {
  if (!isPlainRecord(file) || !isText(file.id) || !isText(file.name)) return [];
  const modifiedAt = Date.parse(String(file.modifiedTime));
  return [{ id: file.id, name: file.name, modifiedAt: isNumber(modifiedAt) ? modifiedAt : 0 }];
}
