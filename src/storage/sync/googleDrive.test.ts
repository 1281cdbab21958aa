import { expect, it, vi } from 'vitest';
import { createGoogleDrive, googleDriveFor } from './googleDrive';

const account = {
  signIn: async () => 'ada@example.com',
  signInSilently: async () => 'ada@example.com',
  signOut: async () => {},
  current: async () => 'ada@example.com',
  accessToken: async () => 'token',
};

/** A drive that gives these answers in turn, and what it was asked. */
function driveWith(...answers: readonly Response[]) {
  const left = [...answers];
  const send = vi.fn(async (_address: string, _options: RequestInit) => left.shift() as Response);
  const drive = createGoogleDrive(account, send as unknown as typeof fetch);
  drive.bind('Ada@example.com ');
  return { drive, send };
}

const FILES = 'https://www.googleapis.com/drive/v3/files';
const UPLOAD = 'https://www.googleapis.com/upload/drive/v3/files';
const LISTING = `${FILES}?spaces=appDataFolder&q=name%20contains%20'vellumary-sync'&fields=files(id,name,modifiedTime)&pageSize=200`;
const listing = (...files: readonly object[]) => Response.json({ files });

it('makes a file of its own, and from then on replaces what is in it', async () => {
  const mine = { id: '7', name: 'vellumary-sync-phone.json' };
  const { drive, send } = driveWith(listing(), Response.json({}), listing(mine), Response.json({}));
  await drive.write('{"a":1}', 'phone');
  await drive.write('{"a":2}', 'phone');
  const [first, created, , replaced] = send.mock.calls;
  expect(first?.[0]).toBe(LISTING);
  expect(created?.[0]).toBe(`${UPLOAD}?uploadType=multipart&fields=id`);
  expect(created?.[1]).toMatchObject({
    method: 'POST',
    headers: {
      Authorization: 'Bearer token',
      'Content-Type': 'multipart/related; boundary=vellumary-sync',
    },
    body: [
      '--vellumary-sync',
      'Content-Type: application/json; charset=UTF-8',
      '',
      '{"name":"vellumary-sync-phone.json","parents":["appDataFolder"]}',
      '--vellumary-sync',
      'Content-Type: application/json',
      '',
      '{"a":1}',
      '--vellumary-sync--',
      '',
    ].join('\r\n'),
  });
  expect(replaced?.[0]).toBe(`${UPLOAD}/7?uploadType=media`);
  expect(replaced?.[1]).toMatchObject({ method: 'PATCH', body: '{"a":2}' });
});

it('keeps backups beside the notes', async () => {
  const name = "Vellumary Backup 'x'.json";
  const { drive, send } = driveWith(
    listing({ name }),
    listing({ id: '3' }),
    new Response('{}'),
    listing(),
  );
  expect(await drive.backups.list()).toEqual([name]);
  expect(await drive.backups.read(name)).toBe('{}');
  expect(await drive.backups.read('none')).toBeNull();
  const search = encodeURIComponent("name='Vellumary Backup \\'x\\'.json'");
  expect(send.mock.calls.map(([address]) => address).slice(1, 3)).toEqual([
    `${FILES}?spaces=appDataFolder&q=${search}&fields=files(id)&pageSize=1`,
    `${FILES}/3?alt=media`,
  ]);
});

it('asks nothing for another account, and says what Google answered', async () => {
  const { drive, send } = driveWith(new Response('', { status: 507 }));
  await expect(drive.write('', 'phone')).rejects.toThrow('Google Drive answered 507');
  drive.bind('eve@example.com');
  await expect(drive.read(() => true)).rejects.toThrow(/different account/);
  expect(send).toHaveBeenCalledTimes(1);
});

it('is there only for a build that is registered, where there is a sign-in', () => {
  expect(googleDriveFor('id', null)).toBeNull();
  expect(googleDriveFor(null, () => account)).toBeNull();
  expect(googleDriveFor('id', () => account)).toMatchObject({ id: 'google', label: 'Google' });
});
