import { expect, it, vi } from 'vitest';
import type { PhotoSegment, ShareInfo } from '@/model/records';
import { grantPermit } from '@/platform/permit';
import { CHUNK } from '@/sharing/photoParts';
import { aNote, aShare, noteData } from '@/testing/notes';
import { openSharing, type SharingDevice } from '@/testing/openSharing';
import { createPhotoRelay } from './createPhotoRelay';

const PERMIT = grantPermit('nothing in it is locked');

const { openDevice } = await openSharing();

const cake: PhotoSegment = { id: 'p', type: 'photo', file: 'cake.jpg', width: 4, height: 3 };
const pie: PhotoSegment = { ...cake, id: 'q', file: 'pie.jpg' };

/** A device with these photos. `handed` has the titles of those it offered to share as files. */
function photosOf(
  { platform }: Pick<SharingDevice, 'platform'>,
  photos: Record<string, string> = {},
) {
  const handed: string[] = [];
  const relay = createPhotoRelay(platform, {
    files: {
      photoExists: async (file) => file in photos,
      photoBase64: async (file) => photos[file] ?? null,
      writePhotoBase64: async (file, content) => {
        photos[file] = content;
      },
    },
    arrived: () => {},
    handOver: async (_file, _content, title) => void handed.push(title),
  });
  return { ...relay, photos, handed };
}

const photosOn = (device: SharingDevice) =>
  device.notes().data.blocks.n1?.segments as readonly PhotoSegment[];
const asksOn = (device: SharingDevice) => photosOn(device).map(({ asks }) => asks);

it('sends a photo to the member who asked for it, or offers to share the file without a network', async () => {
  const [anna, bo] = [await openDevice('anna@example.com'), await openDevice('bo@example.com')];
  anna.platform.notes.setState({
    data: noteData([aNote('n1', { segments: [cake, pie] }), aNote('n2', { title: 'Tea' })]),
  });
  await anna.shareWith({ kind: 'note', localId: 'n1' }, ['bo@example.com'], 'edit');
  await bo.loadInvites();
  for (const invite of bo.share().invites) await bo.acceptInvite(invite);

  const jpeg = `/9j/${'x'.repeat(2 * CHUNK)}`;
  const photos = { 'cake.jpg': jpeg, 'pie.jpg': `${jpeg}y` };
  const annas = photosOf(anna, photos);
  const stopAnna = annas.startPhotoRelay();
  const bos = photosOf(bo);
  const stop = bos.startPhotoRelay();
  const share = anna.notes().data.blocks.n1?.shared as ShareInfo;

  for (const id of ['p', 'p', 'q']) bos.askForPhoto('n1', id);
  // Something else is shared meanwhile.
  await anna.shareWith({ kind: 'note', localId: 'n2' }, ['bo@example.com'], 'edit');
  await bo.loadInvites();
  for (const invite of bo.share().invites) await bo.acceptInvite(invite);
  expect(asksOn(bo)).toEqual([['Bo'], ['Bo']]);
  await bo.refreshAll();
  await anna.refreshAll();
  await vi.waitFor(() => expect(asksOn(anna)).toEqual([['Bo'], ['Bo']]));
  await Promise.all(photosOn(anna).map((photo) => annas.sendPhoto(share, 'n1', photo, PERMIT)));
  expect(bos.photos).toEqual(photos);
  expect(asksOn(anna)).toEqual([[], []]);
  expect(anna.toasts.at(-1)).toBe('Sent to Bo 📷');

  stop();
  stopAnna();

  const alone = photosOf({ platform: { ...anna.platform, reach: async () => null } }, annas.photos);
  await alone.sendPhoto(share, 'n1', { ...cake, asks: ['Bo', 'Cy'] }, PERMIT);
  expect(alone.handed).toEqual(['Send the photo to Bo and Cy']);
});

it('sends a member’s photo to all who are connected, and keeps the requests of the others', async () => {
  const [anna, bo, cy, di] = await Promise.all(
    ['anna', 'bo', 'cy', 'di'].map((name) => openDevice(`${name}@example.org`)),
  );
  if (!anna || !bo || !cy || !di) throw new Error('Somebody is missing.');
  anna.platform.notes.setState({ data: noteData([aNote('n1', { title: 'Cakes' })]) });
  const guests = [bo, cy, di];
  const addresses = guests.map(({ share }) => share().user?.email ?? '');
  await anna.shareWith({ kind: 'note', localId: 'n1' }, addresses, 'edit');
  for (const guest of guests) {
    await guest.loadInvites();
    for (const invite of guest.share().invites) await guest.acceptInvite(invite);
  }
  const jpeg = '/9j/cake';
  const bos = photosOf(bo, { 'cake.jpg': jpeg });
  const [annas, cys, dis] = [photosOf(anna), photosOf(cy), photosOf(di)];
  const stops = [bos, annas, cys].map(({ startPhotoRelay }) => startPhotoRelay());

  bo.notes().setSegments('n1', () => [cake]);
  await bo.refreshAll();
  for (const [device, photos] of [[anna, annas] as const, [cy, cys] as const, [di, dis] as const]) {
    await device.refreshAll();
    photos.askForPhoto('n1', 'p');
    await device.refreshAll();
  }
  await bo.refreshAll();
  expect(asksOn(bo)).toEqual([['Anna', 'Cy', 'Di']]);
  const share = bo.notes().data.blocks.n1?.shared as ShareInfo;
  await bos.sendPhoto(share, 'n1', photosOn(bo)[0] as PhotoSegment, PERMIT);
  expect([annas.photos, cys.photos]).toEqual([{ 'cake.jpg': jpeg }, { 'cake.jpg': jpeg }]);
  expect(bo.toasts.at(-1)).toBe('Sent to Anna and Cy 📷');
  expect(bos.handed).toEqual([]);
  await bo.refreshAll();
  await anna.refreshAll();
  expect([asksOn(bo), asksOn(anna)]).toEqual([[['Di']], [['Di']]]);
  for (const stop of stops) stop();
});

it('takes a limited number of photos, since members can ask in the name of others', async () => {
  const [anna, bo] = [await openDevice('anna@cakes.example'), await openDevice('bo@cakes.example')];
  const files = Array.from({ length: 101 }, (_, index) => `cake${index}.jpg`);
  const segments = files.map((file, at) => ({ ...cake, id: `p${at}`, file, asks: ['Bo'] }));
  anna.platform.notes.setState({ data: noteData([aNote('n1', { segments })]) });
  await anna.shareWith({ kind: 'note', localId: 'n1' }, ['bo@cakes.example'], 'edit');
  await bo.loadInvites();
  for (const invite of bo.share().invites) await bo.acceptInvite(invite);
  const annas = photosOf(anna, Object.fromEntries(files.map((file) => [file, '/9j/cake'])));
  const bos = photosOf(bo);
  const stops = [annas, bos].map(({ startPhotoRelay }) => startPhotoRelay());
  const share = anna.notes().data.blocks.n1?.shared as ShareInfo;
  for (const photo of segments) await annas.sendPhoto(share, 'n1', photo, PERMIT);
  expect(Object.keys(bos.photos)).toHaveLength(100);
  for (const stop of stops) stop();
});

it('sends no photo to a removed member who is still connected', async () => {
  const [anna, bo, cy] = await Promise.all(
    ['anna', 'bo', 'cy'].map((name) => openDevice(`${name}@example.net`)),
  );
  if (!anna || !bo || !cy) throw new Error('Somebody is missing.');
  anna.platform.notes.setState({ data: noteData([aNote('n1', { segments: [cake] })]) });
  await anna.shareWith(
    { kind: 'note', localId: 'n1' },
    ['bo@example.net', 'cy@example.net'],
    'edit',
  );
  for (const guest of [bo, cy]) {
    await guest.loadInvites();
    for (const invite of guest.share().invites) await guest.acceptInvite(invite);
  }
  await anna.refreshAll();
  const share = anna.notes().data.blocks.n1?.shared as ShareInfo;
  await cy.client.realtime.setAuth();
  const heard: unknown[] = [];
  const channel = cy.client.channel(`photo:${share.id}`, { config: { private: true } });
  channel.on('broadcast', { event: '*' }, (part) => heard.push(part));
  await new Promise((resolve) => channel.subscribe(resolve));

  const [annas, bos] = [photosOf(anna, { 'cake.jpg': '/9j/cake' }), photosOf(bo)];
  const stops = [annas.startPhotoRelay(), bos.startPhotoRelay()];
  const send = async () => {
    bos.askForPhoto('n1', 'p');
    await bo.refreshAll();
    await anna.refreshAll();
    await annas.sendPhoto(share, 'n1', photosOn(anna)[0] as PhotoSegment, PERMIT);
    expect(anna.toasts.at(-1)).toBe('Sent to Bo 📷');
    for (const device of [anna, bo, anna]) await device.refreshAll();
  };
  await send();
  expect(heard).not.toEqual([]);

  heard.length = 0;
  delete bos.photos['cake.jpg'];
  const members = anna.client.from('shared_members');
  await members.delete().match({ item_id: share.id, email: 'cy@example.net' }).throwOnError();
  await send();
  expect(heard).toEqual([]);
  for (const stop of stops) stop();
});

it('sends photos to a device that was started offline, too', async () => {
  const [anna, bo, cy] = await Promise.all(
    ['anna', 'bo', 'cy'].map((name) => openDevice(`${name}@example.edu`)),
  );
  if (!anna || !bo || !cy) throw new Error('Somebody is missing.');
  const item = { kind: 'note', localId: 'n1' } as const;
  anna.platform.notes.setState({ data: noteData([aNote('n1', { segments: [cake] })]) });
  await anna.shareWith(item, ['bo@example.edu', 'cy@example.edu'], 'edit');
  for (const guest of [bo, cy]) {
    await guest.loadInvites();
    for (const invite of guest.share().invites) await guest.acceptInvite(invite);
  }
  // From now on, only the server knows the name of the channel.
  await anna.removeMember(item, 'cy@example.edu');
  for (const device of [anna, bo]) await device.refreshAll();

  const before = bo.line.requests;
  bo.line.trouble = 'gone';
  const [annas, bos] = [photosOf(anna, { 'cake.jpg': '/9j/cake' }), photosOf(bo)];
  const stops = [annas.startPhotoRelay(), bos.startPhotoRelay()];
  await vi.waitFor(() => expect(bo.line.requests).toBeGreaterThan(before));
  const tried = bo.line.requests;
  for (const title of ['C', 'Ca', 'Cak', 'Cake']) {
    bo.notes().setTitle('n1', title);
    await new Promise((resolve) => setTimeout(resolve, 20));
  }
  expect(bo.line.requests).toBe(tried);
  bo.line.trouble = null;
  bos.askForPhoto('n1', 'p');
  for (const device of [bo, anna]) await device.refreshAll();
  const share = anna.notes().data.blocks.n1?.shared as ShareInfo;
  await annas.sendPhoto(share, 'n1', photosOn(anna)[0] as PhotoSegment, PERMIT);
  expect(anna.toasts.at(-1)).toBe('Sent to Bo 📷');
  for (const stop of stops) stop();
});

it('asks the server for no channel of a share that belongs to another account of the user', async () => {
  const device = await openDevice('zoe@example.com');
  const ask = async (account: string | undefined) => {
    const shared = aShare({ account });
    device.platform.notes.setState({
      data: noteData([aNote('n1', { segments: [cake], shared })]),
    });
    device.line.requests = 0;
    const stop = photosOf(device).startPhotoRelay();
    await new Promise((resolve) => setTimeout(resolve, 100));
    stop();
    return device.line.requests;
  };
  expect(await ask(device.share().user?.id)).toBeGreaterThan(0);
  expect(await ask('another')).toBe(0);
});
