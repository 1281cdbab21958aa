import { expect, it } from 'vitest';
import { nodeFiles } from '@/platform/files/node';
import { wholeText } from '@/testing/backupText';
import { accountOf, createCloud, type Fault } from '@/testing/cloud';
import { inNoTime } from '@/testing/inNoTime';
import { temporaryFolder } from '@/testing/storage';
import type { CloudUpload } from '../backup/backupStore';
import { createGoogleDrive, googleDriveFor } from './googleDrive';

const ADA = 'ada@example.com';
function openDrive() {
  const clock = { now: 0 };
  const cloud = createCloud(() => clock.now);
  const drive = createGoogleDrive(accountOf(ADA), nodeFiles(temporaryFolder()), cloud.fetch);
  drive.bind('Ada@example.com ');
  /** Each fault affects the next request of this kind. */
  const failNext = (kind: string, ...faults: readonly (Fault | null)[]) => {
    const left = [...faults];
    cloud.misbehave((request) => (request === kind ? (left.shift() ?? null) : null));
  };
  const texts = () =>
    cloud
      .drive(ADA)
      .files()
      .map(({ text }) => text);
  return { drive, cloud, clock, failNext, texts };
}

/** Keeps the address of an upload as a phone does on disk. */
function keptUpload(): CloudUpload {
  let known: string | null = null;
  return {
    device: 'phone',
    address: () => known,
    keep: async (address) => {
      known = address;
    },
  };
}

const MEGABYTE = 1024 * 1024;
/** A little over five megabytes, with different content at each position. */
const LONG = Array.from({ length: 55 }, (_, index) => `${index}ä😀`.padEnd(100_000, '.'));
const writeLong = async (write: (piece: string) => Promise<void>) => {
  for (const piece of LONG) await write(piece);
};

/** A sync file with one line that differs. */
const textOf = (changed: string) => {
  const lines = Array.from({ length: 9000 }, (_, index) => `"${index}": "note"`);
  return ['{"savedAt": 1', ...lines.with(5000, changed), '}'].join('\n');
};

it('transfers only what has changed, and other devices read the whole text', async () => {
  const { drive: phone, cloud, texts } = openDrive();
  const tablet = createGoogleDrive(accountOf(ADA), nodeFiles(temporaryFolder()), cloud.fetch);
  tablet.bind(ADA);
  const read = async () => (await tablet.read(() => true)).files.map(({ text }) => text);

  await phone.write(textOf('one'), 'phone');
  expect(await read()).toEqual([textOf('one')]);
  const before = cloud.traffic.up;
  for (const changed of ['two', 'three']) {
    await phone.write(textOf(changed), 'phone');
    expect(await read()).toEqual([textOf(changed)]);
  }
  expect(cloud.traffic.up - before).toBeLessThan(1000);

  // Deleted words must not stay in the cloud when everything is deleted.
  await phone.write(textOf('none'), 'phone', true);
  expect(texts()).toEqual([textOf('none')]);
  await phone.write(textOf('other'), 'phone');

  // Changes to a file that has been replaced don't apply to the new one.
  const [whole] = cloud.drive(ADA).files();
  Object.assign(whole ?? {}, { text: '{"savedAt": 2\n}', modifiedAt: 50 });
  expect(await read()).toEqual(['{"savedAt": 2\n}']);
  await phone.write(textOf('four'), 'phone');
  expect(texts()[0]).toBe(textOf('four'));
  expect(await read()).toEqual([textOf('four')]);
});

it('removes files that the drive has twice', async () => {
  const { drive, cloud, texts } = openDrive();
  for (const changed of ['one', 'two', 'three']) {
    await drive.write(textOf(changed), 'phone');
    const files = cloud.drive(ADA).files();
    for (const file of [...files]) files.push({ ...file, id: `${file.id}-copy` });
  }
  await drive.write(textOf('four'), 'phone');
  expect(texts()).toHaveLength(2);
  const [file] = (await drive.read(() => true)).files;
  expect(file?.text).toBe(textOf('four'));
});

it.each(['phone', 'tablet'] as const)(
  'reads the latest text after the copy on the %s was damaged',
  async (damaged) => {
    const { cloud } = openDrive();
    const files = { phone: nodeFiles(temporaryFolder()), tablet: nodeFiles(temporaryFolder()) };
    const phone = createGoogleDrive(accountOf(ADA), files.phone, cloud.fetch);
    const tablet = createGoogleDrive(accountOf(ADA), files.tablet, cloud.fetch);
    for (const drive of [phone, tablet]) drive.bind(ADA);
    const read = async () => (await tablet.read(() => true)).files.map(({ text }) => text);
    await phone.write(textOf('one'), 'phone');
    await read();

    const copy = 'sync-files/vellumary-sync-phone.json';
    const text = (await files[damaged].read(copy)) ?? '';
    await files[damaged].write(copy, (write) => write(text.slice(0, -1000)));
    await phone.write(textOf('two'), 'phone');
    expect(await read()).toEqual([textOf('two')]);
  },
);

it('measures the age of files by the drive’s clock, as the phone’s may be days ahead', async () => {
  const { drive, clock } = openDrive();
  await drive.write('{}', 'phone');
  clock.now = 60_000;
  const { readAt, found } = await drive.read(() => false);
  expect(readAt - (found[0]?.modifiedAt ?? 0)).toBe(59_999);
});

it('keeps backups beside the notes', async () => {
  const { drive, cloud } = openDrive();
  const name = "Vellumary Backup 'x'.json";
  await drive.backups.write(name, writeLong);
  expect(await drive.backups.list()).toMatchObject([{ name }]);
  expect(await wholeText(await drive.backups.read(name))).toBe(LONG.join(''));
  expect(await drive.backups.read('none')).toBeNull();
  await drive.backups.remove(name);
  expect(cloud.drive(ADA).files()).toEqual([]);
});

it('resumes a download when the connection breaks, but not for ever', async () => {
  const { drive, failNext } = openDrive();
  await drive.backups.write('long', writeLong);
  const read = () => inNoTime(async () => wholeText(await drive.backups.read('long')));
  failNext('GET', null, 'refuses', 'loses its answer');
  expect(await read()).toBe(LONG.join(''));
  failNext('GET', ...Array<Fault>(99).fill('refuses'));
  await expect(read()).rejects.toThrow('answered 503');
});

it('uploads a backup while it is written, and never holds more than a part of it', async () => {
  const { drive, cloud } = openDrive();
  let written = 0;
  let most = 0;
  await drive.backups.write('photos', async (write) => {
    for (let index = 0; index < 40; index += 1) {
      await write('A'.repeat(400_000));
      written += 400_000;
      most = Math.max(most, written - cloud.traffic.up);
    }
  });
  expect(most).toBeLessThan(3 * MEGABYTE);
  expect(cloud.drive(ADA).files()[0]?.text).toHaveLength(written);
});

it.each<[string, ...(Fault | null)[]]>([
  ['in the middle of a part', 'takes a part'],
  ['in the middle of the last part', null, null, 'takes a part'],
  ['once all has arrived', null, null, 'loses its answer'],
  ['between two parts', null, 'refuses'],
  ['while asking what has arrived', 'loses its answer', 'loses its answer', null, 'takes a part'],
  ['for some seconds', null, 'takes a part', 'refuses', 'refuses', 'refuses'],
])('resumes an upload when the connection breaks %s', async (_, ...faults) => {
  const { drive, cloud, failNext, texts } = openDrive();
  failNext('PUT', ...faults);
  const kept = keptUpload();
  // Without a connection the upload fails, and the next try continues it.
  const upload = () => inNoTime(() => drive.backups.write('long', writeLong, kept));
  await upload().catch(upload);
  expect(texts()).toEqual([LONG.join('')]);
  expect(cloud.traffic.up).toBeLessThan(9 * MEGABYTE);
});

it('resumes an upload after a restart, and starts again if the drive has forgotten it', async () => {
  const { drive, cloud, clock, failNext, texts } = openDrive();
  const kept = keptUpload();
  const cutOff = async () => {
    failNext('PUT', null, null, ...Array<Fault>(99).fill('refuses'));
    const upload = () => drive.backups.write('long', writeLong, kept);
    await expect(inNoTime(upload)).rejects.toThrow('answered 503');
    failNext('PUT');
  };
  await cutOff();
  const before = cloud.traffic.up;
  await drive.backups.write('long', writeLong, kept);
  expect(cloud.traffic.up - before).toBeLessThan(2 * MEGABYTE);
  await drive.backups.write('long', writeLong, kept); // The upload was complete, but its address was still stored.
  expect(texts()).toEqual([LONG.join('')]);

  Object.assign(kept, keptUpload());
  await cutOff();
  clock.now += 7 * 24 * 60 * 60 * 1000;
  await drive.backups.write('long', writeLong, kept);
  expect(texts()).toEqual([LONG.join('')]);
});

it('says at once that the drive is full', async () => {
  const { drive, cloud, failNext } = openDrive();
  failNext('PUT', null, 'is full');
  const upload = drive.backups.write('long', writeLong, keptUpload());
  await expect(upload).rejects.toThrow('Your Google Drive is full.');
  expect(cloud.requests.filter((kind) => kind === 'PUT')).toHaveLength(2);
});

it('lets old backups make room on a full drive, but not the newest of any device', async () => {
  const { drive, cloud } = openDrive();
  const { limitTo } = cloud.drive(ADA);
  const backUp = (day: number, device: string) =>
    drive.backups.write(
      `Vellumary Backup 2026-03-0${day} 0900.json`,
      (write) => write('A'.repeat(MEGABYTE)),
      { ...keptUpload(), device },
    );
  const days = async () =>
    (await drive.backups.list()).map(({ name }) => Number(name.slice(-11, -10)));
  await backUp(1, 'tablet');
  for (const day of [2, 3, 4, 5]) await backUp(day, 'phone');

  // Other things fill the drive, and all backups together wouldn't make enough room.
  limitTo(-MEGABYTE);
  await expect(drive.write('{}', 'phone')).rejects.toThrow('Your Google Drive is full.');
  expect(await days()).toHaveLength(5);

  limitTo(5 * MEGABYTE);
  await drive.write('{}', 'phone');
  await backUp(6, 'phone');
  expect(await days()).toEqual([1, 4, 5, 6]);
});

it('sends no request for another account, and reports Google’s error', async () => {
  const { drive, cloud, failNext } = openDrive();
  failNext('LIST', 'refuses');
  await expect(drive.write('', 'phone')).rejects.toThrow('Google Drive answered 503');
  drive.bind('eve@example.com');
  await expect(drive.read(() => true)).rejects.toThrow(/different account/);
  expect(cloud.requests).toHaveLength(1);
});

it('is only available in a registered build with a sign-in', () => {
  const files = nodeFiles(temporaryFolder());
  expect(googleDriveFor('id', null, files)).toBeNull();
  expect(googleDriveFor(null, () => accountOf(ADA), files)).toBeNull();
  expect(googleDriveFor('id', () => accountOf(ADA), files)).toMatchObject({
    id: 'google',
    label: 'Google',
  });
});
