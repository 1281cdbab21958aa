import { expect, it, vi } from 'vitest';
import type { PhotoSegment, ShareInfo } from '@/model/records';
import { CHUNK } from '@/sharing/photoParts';
import { aNote, noteData } from '@/testing/notes';
import { openSharing, type SharingDevice } from '@/testing/openSharing';
import { createPhotoRelay } from './createPhotoRelay';

const { openDevice } = await openSharing();

const cake: PhotoSegment = { id: 'p', type: 'photo', file: 'cake.jpg', width: 4, height: 3 };
const pie: PhotoSegment = { ...cake, id: 'q', file: 'pie.jpg' };

/** The photos of a device, and what it hands over in another way. */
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

it('brings a photo to whoever asked for it, and lets its owner send it otherwise without a network', async () => {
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
  await Promise.all(photosOn(anna).map((photo) => annas.sendPhoto(share, 'n1', photo)));
  expect(bos.photos).toEqual(photos);
  expect(asksOn(anna)).toEqual([[], []]);
  expect(anna.toasts.at(-1)).toBe('Sent to Bo 📷');

  stop();

  const alone = photosOf({ platform: { ...anna.platform, reach: async () => null } }, annas.photos);
  await alone.sendPhoto(share, 'n1', { ...cake, asks: ['Bo', 'Cy'] });
  expect(alone.handed).toEqual(['Send the photo to Bo and Cy']);
});
