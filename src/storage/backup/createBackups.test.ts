import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';

import { DEFAULT_SETTINGS, type Settings } from '@/model/settings';
import type { AppState } from '@/platform/appState/types';
import { nodeFiles } from '@/platform/files/node';
import type { Files, ReadText } from '@/platform/files/types';
import { grantPermit } from '@/platform/permit';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { wholeText } from '@/testing/backupText';
import { accountOf, createCloud } from '@/testing/cloud';
import { inNoTime } from '@/testing/inNoTime';
import { aNote, aPage, noteData } from '@/testing/notes';
import { temporaryFolder } from '@/testing/storage';
import { useDialogs } from '@/ui/dialog/dialog';
import { createGoogleDrive } from '../sync/googleDrive';
import { type BackupStore, deviceBackups } from './backupStore';
import { createBackups } from './createBackups';
import { offerPreferences } from './offerPreferences';
import { restoreReport } from './restoreReport';

vi.mock('@/platform/authentication', () => ({ findOwnerProof: async () => 'fingerprint' }));

const photo = { id: 'p', type: 'photo', file: 'a.jpg', width: 4, height: 3 } as const;
const DAY = '2026-03-02';
const data = noteData([aNote('a', { title: 'A' }), aNote('b', { segments: [photo] })]);
const fill = (settings: Partial<Settings> = {}) =>
  useNotes.setState({ ...START_STATE, data, settings: { ...DEFAULT_SETTINGS, ...settings } });

/** A file with this text, which is read in pieces of a few characters. */
const fileOf =
  (text: string): ReadText =>
  async (take) => {
    for (let at = 0; at < text.length; at += 7) await take(text.slice(at, at + 7));
  };

/** A phone with a photo. With `cloud`, its backups go to a drive. */
function makePhone({
  cloud = false,
  files = { ...nodeFiles(temporaryFolder()) },
  drive = cloud ? { ...deviceBackups(files), carriesPhotos: true, label: 'Drive' } : null,
  openCloud = async () => {},
}: {
  readonly cloud?: boolean;
  readonly files?: Files;
  readonly drive?: BackupStore | null;
  readonly openCloud?: () => Promise<unknown>;
} = {}) {
  const leave: ((state: AppState) => void)[] = [];
  const shared: string[] = [];
  const backups = createBackups({
    files,
    bring: async (change) => change(),
    cloudStore: () => drive,
    openCloud,
    onAppState: (listener) => {
      leave.push(listener);
      return () => {};
    },
    shareFile: async ({ name }, produce) => {
      const pieces = [name];
      await produce(async (piece) => void pieces.push(String(piece)));
      shared.push(pieces.join(''));
    },
  });
  return {
    ...backups,
    files,
    shared,
    leave: () => leave.forEach((tell) => void tell('background')),
  };
}

beforeEach(() => fill());

it('keeps backups small on the phone and whole on a drive', async () => {
  for (const cloud of [false, true]) {
    const phone = makePhone({ cloud });
    await phone.files.writeBase64('photos/a.jpg', 'AAAA');
    expect(await phone.backUpNow()).toBe(cloud ? 'Drive' : 'On this phone');
    const { store, names } = await phone.listBackups();
    const text = await wholeText(await store.read(names[0] ?? ''));
    expect(JSON.parse(text).photos).toEqual(cloud ? { 'a.jpg': 'AAAA' } : undefined);
    expect(text.includes('\n')).toBe(cloud);
  }
});

it('restores a deleted page with its lock', async () => {
  const phone = makePhone();
  const onPage = noteData([aNote('a', { pageId: 'diary' })], [aPage('diary')]);
  useNotes.setState({ data: onPage });
  await phone.backUpNow();
  const { store, names } = await phone.listBackups();
  const { updatePage, deletePage } = useNotes.getState();
  updatePage('diary', { locked: true });
  deletePage('diary');
  await phone.restoreBackup(store, names[0] ?? '');
  const { blocks, pages } = useNotes.getState().data;
  expect([Object.keys(blocks), pages.diary?.locked]).toEqual([['a'], true]);
});

/** A phone with eight backups from the beginning of a year. */
async function withBackupsOf(year: number) {
  const phone = makePhone();
  for (const day of [1, 2, 3, 4, 5, 6, 7, 8]) {
    const name = `Vellumary Backup ${year}-01-0${day} 0000.json`;
    await phone.files.write(`Backups/${name}`, (write) => write('{}'));
  }
  return phone;
}

it('makes one backup at a time, keeps the newest eight, and remembers when', async () => {
  const phone = await withBackupsOf(2020);
  const running = phone.backUpNow();
  await expect(phone.backUpNow()).rejects.toThrow('A backup is already running.');
  expect(phone.isBackingUp()).toBe(true);
  await running;
  expect(phone.isBackingUp()).toBe(false);
  const { names } = await phone.listBackups();
  expect(names).toHaveLength(8);
  expect(names.at(-1)).toContain('2020-01-02');
  expect(useNotes.getState().settings.lastBackupAt).toBeGreaterThan(Date.now() - 10_000);
});

it('keeps a new backup even if the others have later times', async () => {
  const phone = await withBackupsOf(2999);
  await phone.backUpNow();
  const { names } = await phone.listBackups();
  expect(names).toHaveLength(8);
  expect(names.at(-1)).not.toContain('2999');
});

it('backs up automatically when it is due, also when the user leaves', async () => {
  const phone = makePhone();
  const count = async () => (await phone.listBackups()).names.length;
  const stop = phone.startAutoBackup();
  fill({ backupAuto: true, onboarded: true, lastBackupAt: Date.now() });
  phone.leave();
  expect(await count()).toBe(0);
  useNotes.getState().updateSettings({ lastBackupAt: null });
  phone.leave();
  await vi.waitFor(async () => expect(await count()).toBe(1));
  stop();
});

it('resumes an interrupted upload after a restart, with the same notes', async () => {
  const cloud = createCloud();
  const { backups: drive, bind } = createGoogleDrive(
    accountOf('ada'),
    nodeFiles(temporaryFolder()),
    cloud.fetch,
  );
  bind('ada');
  fill({ syncAccount: 'ada' });
  const photos = { 'a.jpg': 'AAAA'.repeat(1_000_000) };
  const phone = makePhone({ drive });
  await phone.files.writeBase64('photos/a.jpg', photos['a.jpg']);
  let parts = 0;
  cloud.misbehave((request) => {
    if (request === 'PUT') parts += 1;
    return request === 'PUT' && parts > 1 ? 'refuses' : null;
  });
  await expect(inNoTime(phone.backUpNow)).rejects.toThrow('503');
  const sent = cloud.traffic.up;

  // The notes have changed since the upload began, and a missing photo has arrived.
  useNotes.getState().setTitle('a', 'Later');
  cloud.misbehave(() => null);
  bind(null);
  const next = makePhone({ drive, files: phone.files, openCloud: async () => bind('ada') });
  const stop = next.startAutoBackup();
  await vi.waitFor(() => expect(useNotes.getState().settings.lastBackupAt).not.toBeNull(), {
    timeout: 20_000,
  });
  stop();
  expect(cloud.traffic.up - sent).toBeLessThan(2_500_000);
  const [file] = cloud.drive('ada').files();
  expect(JSON.parse(file?.text ?? '')).toMatchObject({
    blocks: Object.values(data.blocks),
    photos,
  });
  expect(await next.files.list('')).toEqual([]);

  // A backup that the user asks for has the current notes.
  await next.backUpNow();
  const { names, store } = await next.listBackups();
  expect(await wholeText(await store.read(names[0] ?? ''))).toContain('Later');
});

it('uploads everything else when a photo is damaged', async () => {
  const files = nodeFiles(temporaryFolder());
  const readBase64: Files['readBase64'] = async (path) => {
    if (path === 'photos/a.jpg') throw new Error('input/output error');
    return files.readBase64(path);
  };
  await files.writeBase64('photos/a.jpg', 'AAAA');
  await files.writeBase64('photos/b.jpg', 'BBBB');
  const notes = [
    aNote('a', { segments: [photo] }),
    aNote('b', { segments: [{ ...photo, file: 'b.jpg' }] }),
  ];
  useNotes.setState({ data: noteData(notes) });
  const phone = makePhone({ cloud: true, files: { ...files, readBase64 } });
  await phone.backUpNow();
  const { store, names } = await phone.listBackups();
  const text = await wholeText(await store.read(names[0] ?? ''));
  expect(JSON.parse(text)).toMatchObject({ blocks: notes, photos: { 'b.jpg': 'BBBB' } });
});

/** Starts devices that back up to one drive. */
function openDrive() {
  vi.useFakeTimers({ now: new Date(2026, 2, 2), toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const cloud = createCloud();
  const startDevice = () => {
    const files = nodeFiles(temporaryFolder());
    const drive = createGoogleDrive(accountOf('ada'), files, cloud.fetch);
    drive.bind('ada');
    return makePhone({ files, drive: drive.backups });
  };
  return { cloud, startDevice };
}

it('restores the photos of synced notes with any backup', async () => {
  const { startDevice } = openDrive();
  const phone = startDevice();
  await phone.files.writeBase64('photos/a.jpg', 'AAAA');
  useNotes.setState({ data: noteData([aNote('a')]) });
  await phone.backUpNow();
  vi.setSystemTime(new Date(2026, 2, 9));
  fill();
  await phone.backUpNow();
  const newPhone = startDevice();
  const { store, names } = await newPhone.listBackups();
  await newPhone.restoreBackup(store, names.at(-1) ?? '');
  expect(await newPhone.files.readBase64('photos/a.jpg')).toBe('AAAA');
});

it('keeps the photos of a lost phone while a tablet keeps backing up', async () => {
  const { cloud, startDevice } = openDrive();
  const phone = startDevice();
  await phone.files.writeBase64('photos/a.jpg', 'AAAA');
  fill({ syncAccount: 'ada', syncDevice: 'phone' });
  await phone.backUpNow();

  fill({ syncAccount: 'ada', syncDevice: 'tablet' });
  const tablet = startDevice();
  const backUpFor = async (weeks: number) => {
    for (let week = 0; week < weeks; week += 1) {
      vi.setSystemTime(Date.now() + 7 * 86_400_000);
      await tablet.backUpNow();
    }
    return cloud.drive('ada').files();
  };
  const files = await backUpFor(20);
  expect(files).toHaveLength(9);
  expect(files.filter(({ text }) => text.includes('AAAA'))).toHaveLength(1);
  // The tablet's clock is ahead by years, for one backup.
  const today = Date.now();
  vi.setSystemTime(new Date(2035, 1, 1));
  await tablet.backUpNow();
  vi.setSystemTime(today + 60_000);
  expect(
    cloud
      .drive('ada')
      .files()
      .filter(({ text }) => text.includes('AAAA')),
  ).toHaveLength(1);
  // The new phone takes the latest backup, which is the tablet's.
  const newPhone = startDevice();
  const { store, names } = await newPhone.listBackups();
  await newPhone.restoreBackup(store, names[0] ?? '');
  expect(await newPhone.files.readBase64('photos/a.jpg')).toBe('AAAA');
  // The phone's own backup is only downloaded once, though the notes are needed before the photos.
  const requests = cloud.requests.length;
  const other = startDevice();
  await other.restoreBackup(store, names.at(-1) ?? '');
  expect(await other.files.readBase64('photos/a.jpg')).toBe('AAAA');
  expect(cloud.requests.slice(requests).filter((kind) => kind === 'GET')).toHaveLength(1);
  // Not for ever: a phone that is set up anew counts as another device.
  expect(await backUpFor(40)).toHaveLength(8);
});

it('keeps what is written during a long upload before a reset', async () => {
  const files = nodeFiles(temporaryFolder());
  let endUpload = () => {};
  const upload = vi.fn(
    () =>
      new Promise<void>((resolve) => {
        endUpload = resolve;
      }),
  );
  const phone = makePhone({
    files,
    drive: { ...deviceBackups(files), carriesPhotos: true, label: 'Drive', write: upload },
  });
  const done = phone.backUpForReset();
  await vi.waitFor(() => expect(upload).toHaveBeenCalled(), { timeout: 20_000 });
  useNotes.getState().setTitle('a', 'Written meanwhile');
  endUpload();
  expect(await done).toBe('Drive');
  const [name = ''] = await files.list('Backups');
  expect(await files.read(`Backups/${name}`)).toContain('Written meanwhile');
});

it('restores while an upload is under way', async () => {
  const files = nodeFiles(temporaryFolder());
  const upload = vi.fn(() => new Promise<never>(() => {}));
  const drive = { ...deviceBackups(files), carriesPhotos: true, write: upload };
  const phone = makePhone({ files, drive });
  void phone.backUpNow();
  await vi.waitFor(() => expect(upload).toHaveBeenCalled(), { timeout: 20_000 });
  const backup = JSON.stringify({ app: 'ruvo', format: 4, days: {}, blocks: [aNote('c')] });
  expect(await phone.importBackup(fileOf(backup))).toMatchObject({ added: 1 });
  expect(await files.list('Backups')).toHaveLength(1);
});

it('moves everything to another phone: notes, photos and settings', async () => {
  fill({ theme: 'sea', gemsWon: ['ruby'], syncDevice: 'old phone', lockRuvo: true });
  const old = makePhone();
  await old.files.writeBase64('photos/a.jpg', 'AAAA');
  await old.shareBackup(grantPermit('nothing in it is locked'));
  const text = old.shared[0]?.replace(/^Vellumary Backup [\d-]+\.json/, '') ?? '';

  useNotes.setState({ ...START_STATE });
  const phone = makePhone();
  const report = await phone.importBackup(fileOf(text));
  const { settings, data: restored } = useNotes.getState();
  expect(restored).toEqual(data);
  expect(await phone.files.readBase64('photos/a.jpg')).toBe('AAAA');
  expect(settings).toEqual({ ...DEFAULT_SETTINGS, gemsWon: ['ruby'] });
  expect(restoreReport(report)).toBe(
    '2 added. Nothing already in Vellumary was changed or removed.',
  );

  const offered = offerPreferences(report.preferences);
  useDialogs.getState()[0]?.answer('Bring Back');
  await vi.waitFor(() =>
    expect(useDialogs.getState()[0]?.title).toContain('Lock Vellumary was on'),
  );
  expect(useDialogs.getState()[0]?.message).toContain('asks for your fingerprint first');
  useDialogs.getState()[0]?.answer('OK');
  await offered;
  expect(useNotes.getState().settings).toMatchObject({ theme: 'sea', lockRuvo: false });
});

it('restores only missing photos, and none from a damaged backup', async () => {
  const phone = makePhone();
  await phone.files.writeBase64('photos/a.jpg', 'AAAA');
  const backup = (days: object) =>
    JSON.stringify({
      ...{ app: 'ruvo', format: 4, days, blocks: [] },
      photos: { 'a.jpg': 'BBBB', 'b.jpg': 'BBBB' },
    });
  await expect(phone.importBackup(fileOf(backup({ May: [] })))).rejects.toThrow();
  expect(await phone.files.list('photos')).toEqual(['a.jpg']);
  await phone.importBackup(fileOf(backup({})));
  expect(await phone.files.readBase64('photos/a.jpg')).toBe('AAAA');
  expect(await phone.files.readBase64('photos/b.jpg')).toBe('BBBB');
});

describe('a restore over other notes', () => {
  const file = JSON.stringify({
    ...{ app: 'ruvo', format: 4, days: { [DAY]: ['a', 'c'] }, photos: { 'c.jpg': 'AAAA' } },
    blocks: [
      aNote('a', { title: 'Older' }),
      aNote('c', { segments: [{ ...photo, file: 'c.jpg' }] }),
    ],
  });
  const titles = () => Object.values(useNotes.getState().data.blocks).map(({ title }) => title);

  it('replaces none of them, backs them up first, and can be repeated', async () => {
    const phone = await withBackupsOf(2020);
    const report = await phone.importBackup(fileOf(file));
    expect(report).toMatchObject({ added: 1, conflictsKept: 1 });
    expect(titles()).toEqual(['A', '', 'Older', '']);

    // All eight still exist, as the user may be restoring one of them.
    const { store, names } = await phone.listBackups();
    expect(names).toHaveLength(9);
    const before = JSON.parse(await wholeText(await store.read(names[0] ?? '')));
    expect(before.blocks).toEqual(Object.values(data.blocks));

    expect(await phone.importBackup(fileOf(file))).toMatchObject({ added: 0, unchanged: 2 });
    expect(titles()).toHaveLength(4);
  });

  it('changes no note when it is interrupted, and can be continued', async () => {
    const phone = makePhone();
    let calls = 0;
    const cutOff: ReadText = async (take) => {
      await take(file);
      calls += 1;
      if (calls > 1) throw new Error('The card was taken out.');
    };
    await expect(phone.importBackup(cutOff)).rejects.toThrow('The card was taken out.');
    expect(useNotes.getState().data).toBe(data);
    expect(await phone.importBackup(fileOf(file))).toMatchObject({ added: 1, photosLost: 0 });
  });

  it('says when photos don’t fit on a full phone, and restores them the next time', async () => {
    const phone = makePhone();
    const { writeBase64 } = phone.files;
    phone.files.writeBase64 = () => Promise.reject(new Error('disk full'));
    const report = await phone.importBackup(fileOf(file));
    expect(restoreReport(report)).toContain('1 photo couldn’t be saved');

    phone.files.writeBase64 = writeBase64;
    const again = await phone.importBackup(fileOf(file));
    expect([again.photosLost, await phone.files.readBase64('photos/c.jpg')]).toEqual([0, 'AAAA']);
  });

  it('doesn’t start on a phone without room to back up the current notes', async () => {
    const phone = makePhone();
    phone.files.write = () => Promise.reject(new Error('disk full'));
    await expect(phone.importBackup(fileOf(file))).rejects.toThrow('disk full');
    expect(useNotes.getState().data).toBe(data);
  });
});

it('changes nothing when a backup is damaged or gone', async () => {
  const phone = makePhone();
  await expect(phone.importBackup(fileOf('{'))).rejects.toThrow('This file isn’t valid JSON.');
  const { store } = await phone.listBackups();
  await expect(phone.restoreBackup(store, 'gone.json')).rejects.toThrow(
    'That backup couldn’t be read.',
  );
  expect(useNotes.getState().data).toBe(data);
});

it('summarises a restore', () => {
  const none = {
    added: 0,
    unchanged: 0,
    conflictsKept: 0,
    skipped: 0,
    detached: 0,
    repaired: 0,
    photosLost: 0,
  };
  const report = (counts: object) => restoreReport({ ...none, preferences: {}, ...counts });
  expect(report({ unchanged: 5, conflictsKept: 1, skipped: 2 })).toBe(
    '0 added, 5 already here. 1 note was different here and in the backup: both are kept (the backup’s copy is added to its day or page), so you can delete the one you don’t want. 2 entries in the backup’s day lists pointed at notes the file doesn’t contain, so they were skipped. Nothing already in Vellumary was changed or removed.',
  );
  expect(report({ detached: 1, repaired: 2 })).toBe(
    '1 note or page was shared when the backup was made: it comes back as your own copies, not shared. 2 notes and pages had a damaged detail (a share record, a photo’s size or a repeated id) that was fixed; the text is untouched. Nothing already in Vellumary was changed or removed.',
  );
  expect(report({})).toBe('Nothing already in Vellumary was changed or removed.');
});
