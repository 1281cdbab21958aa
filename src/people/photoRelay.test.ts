import { expect, it, vi } from 'vitest';
import type { PhotoSegment, ShareInfo } from '@/model/records';
import { CHUNK } from '@/sharing/photoParts';
import { aNote, noteData } from '@/testing/notes';
import { openSharing, type SharingDevice } from '@/testing/openSharing';
import { createPhotoRelay } from './createPhotoRelay';

const { openDevice } = await openSharing();

const cake: PhotoSegment = { id: 'p', type: 'photo', file: 'cake.jpg', width: 4, height: 3 };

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

const photoOn = (device: SharingDevice) =>
  device.notes().data.blocks.n1?.segments[0] as PhotoSegment;

it('brings a photo to whoever asked for it, and lets its owner send it otherwise without a network', async () => {
  const [anna, bo] = [await openDevice('anna@example.com'), await openDevice('bo@example.com')];
  anna.platform.notes.setState({ data: noteData([aNote('n1', { segments: [cake] })]) });
  await anna.shareWith('note', 'n1', ['bo@example.com'], 'edit');
  await bo.loadInvites();
  for (const invite of bo.share().invites) await bo.acceptInvite(invite);

  const jpeg = `/9j/${'x'.repeat(2 * CHUNK)}`;
  const annas = photosOf(anna, { 'cake.jpg': jpeg });
  const bos = photosOf(bo);
  const stop = bos.startPhotoRelay();
  const share = anna.notes().data.blocks.n1?.shared as ShareInfo;

  bos.askForPhoto('n1', 'p');
  bos.askForPhoto('n1', 'p');
  expect(photoOn(bo).asks).toEqual(['Bo']);
  await bo.refreshAll();
  await anna.refreshAll();
  await vi.waitFor(() => expect(photoOn(anna).asks).toEqual(['Bo']));
  await annas.sendPhoto(share, 'n1', photoOn(anna));
  expect(bos.photos).toEqual({ 'cake.jpg': jpeg });
  expect(photoOn(anna).asks).toEqual([]);
  expect(anna.toasts.at(-1)).toBe('Sent to Bo 📷');

  stop();

  const alone = photosOf({ platform: { ...anna.platform, reach: async () => null } }, annas.photos);
  await alone.sendPhoto(share, 'n1', { ...cake, asks: ['Bo', 'Cy'] });
  expect(alone.handed).toEqual(['Send the photo to Bo and Cy']);
});
