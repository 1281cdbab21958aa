import { existsSync, mkdirSync, readdirSync, utimesSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import * as picker from 'expo-image-picker';
import { fireEvent, screen } from 'expo-router/testing-library';
import { bringLostPhoto, rememberNote } from '@/editor/edits/lostPhoto';
import { addPhoto, photoBase64, photoExists, writePhotoBase64 } from '@/platform/photos';
import { useNotes } from '@/state/useNotes';
import { aNote, noteData } from '@/testing/notes';
import { disk } from './expoFileSystem';
import { PHONE_FOLDER } from './folder';
import { renderDay } from './renderDay';

const CACHE = join(PHONE_FOLDER, 'cache');
const PICKED = join(CACHE, 'picked.jpg');

jest.mock('expo-image-picker', () => ({
  requestCameraPermissionsAsync: jest.fn(),
  launchCameraAsync: jest.fn(),
  launchImageLibraryAsync: jest.fn(),
}));

/** Scales only what begins as a picture does. */
jest.mock('expo-image-manipulator', () => {
  const fs = require('node:fs');
  const { fileURLToPath } = require('node:url');
  const manipulate = (uri: string, { maxWidth = 0 }) => ({
    renderAsync: async () => {
      const picture = fs.readFileSync(fileURLToPath(uri), 'utf8');
      if (!picture.startsWith('JPEG')) throw new Error('Loading bitmap failed');
      const saveAsync = async () => {
        fs.writeFileSync(`${fileURLToPath(uri)}.small`, 'small');
        return { uri: `${uri}.small`, width: maxWidth, height: 1200 };
      };
      return { saveAsync, release: () => {} };
    },
    release: () => {},
  });
  return { ImageManipulator: { manipulate }, SaveFormat: { JPEG: 'jpeg' } };
});

function pickerGives(content: string) {
  mkdirSync(CACHE, { recursive: true });
  writeFileSync(PICKED, content);
  const picked = { canceled: false, assets: [{ uri: pathToFileURL(PICKED).href }] };
  for (const give of [picker.launchCameraAsync, picker.launchImageLibraryAsync]) {
    jest.mocked<() => Promise<unknown>>(give).mockResolvedValue(picked);
  }
}

const cameraIs = (granted: boolean, canAskAgain = true) =>
  jest
    .mocked(picker.requestCameraPermissionsAsync)
    .mockResolvedValue({ granted, canAskAgain } as never);

it('saves a scaled photo, and deletes the original from the cache', async () => {
  pickerGives('JPEG');
  const photo = await addPhoto();
  expect(photo).toEqual({ file: expect.stringMatching(/^\w+\.jpg$/), width: 1600, height: 1200 });
  expect(picker.requestCameraPermissionsAsync).not.toHaveBeenCalled();
  expect(await photoBase64(photo?.file ?? '')).toBe(btoa('small'));
  expect(readdirSync(CACHE)).toEqual([]);
});

it('says why a photo can’t be added, unless the user has just refused the camera', async () => {
  pickerGives('words');
  await expect(addPhoto()).rejects.toThrow('This picture couldn’t be read.');
  expect(existsSync(PICKED)).toBe(false);

  cameraIs(false);
  expect(await addPhoto(true)).toBeNull();
  cameraIs(false, false);
  await expect(addPhoto(true)).rejects.toThrow('Turn on the camera for Vellumary in Settings');
  expect(picker.launchCameraAsync).not.toHaveBeenCalled();
});

it('deletes a photo that was only partly written because the phone is full', async () => {
  pickerGives('JPEG');
  disk.room = 3;
  await expect(addPhoto(false, 'half.jpg')).rejects.toThrow('There may be no room left.');
  disk.room = Number.POSITIVE_INFINITY;
  expect(await photoExists('half.jpg')).toBe(false);
});

it('saves a photo under the file name that a note already has for it', async () => {
  cameraIs(true);
  pickerGives('JPEG');
  expect(await photoExists('from-ana.jpg')).toBe(false);
  expect(await addPhoto(true, 'from-ana.jpg')).toMatchObject({ file: 'from-ana.jpg' });
  expect(await photoExists('from-ana.jpg')).toBe(true);
});

it('puts a photo into its note if the phone ended the application while the camera was open', async () => {
  useNotes.setState({ data: noteData([aNote('walk', { title: 'Walk' })]) });
  // What the picker's package leaves in its folder: for the camera, it creates an empty file first.
  const leave = (name: string, content: string, age = 0) => {
    const path = join(CACHE, 'ImagePicker', name);
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, content);
    const time = (Date.now() - age) / 1000;
    utimesSync(path, time, time);
  };
  leave('of-another-day.jpeg', 'JPEG', 86_400_000);
  const ended = new Promise(() => {});
  const segments = () => useNotes.getState().data.blocks.walk?.segments;

  void rememberNote('walk', ended);
  leave('cancelled.jpeg', '', -1000);
  await bringLostPhoto();
  expect(segments()).toEqual([]);

  void rememberNote('walk', ended);
  leave('taken.jpeg', 'JPEG', -1000);
  await bringLostPhoto();
  expect(segments()).toMatchObject([{ type: 'photo', width: 1600 }]);
  await bringLostPhoto();
  expect(segments()).toHaveLength(1);
});

it('opens a photo full screen, and marks one that is on another device', async () => {
  await writePhotoBase64('here.jpg', '/9j/');
  const photo = { type: 'photo', width: 4, height: 3 } as const;
  const segments = [
    { id: 'a', file: 'here.jpg', caption: 'The mill', ...photo },
    { id: 'b', file: 'elsewhere.jpg', ...photo },
  ];
  await renderDay('2026-03-02', [aNote('walk', { segments })]);
  expect(await screen.findByText('Photo on another device')).toBeTruthy();
  await fireEvent.press(screen.getByRole('button', { name: 'Photo: The mill' }));
  await fireEvent.press(await screen.findByRole('button', { name: 'Close photo' }));
  expect(screen.queryByRole('button', { name: 'Close photo' })).toBeNull();
});
