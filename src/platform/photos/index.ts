import { Directory, File, Paths } from 'expo-file-system';
import { launchImageLibraryAsync } from 'expo-image-picker';
import { PHOTO_MAX_EDGE } from '@/model/notes/photoSizes';
import { files } from '@/platform/files';
import { orTell, PHOTO_FAILURES, photoFiles, writePhoto } from './photoFiles';
import { scalePicture } from './scalePicture';
import { takePicture } from './takePicture';
import type { AddPhoto, KeepPhoto, LostPhoto } from './types';

export const { photoExists, photoUri, photoBase64, writePhotoBase64 } = photoFiles(files);

/** Whether `addPhoto` can take a picture. */
export const hasCamera = true;

export const addPhoto: AddPhoto = async (fromCamera = false, file) =>
  keepPicked(await (fromCamera ? takePicture() : choosePicture()), file);

async function choosePicture(): Promise<string | undefined> {
  const choice = launchImageLibraryAsync({ mediaTypes: 'images', quality: 1 });
  return (await orTell(choice, PHOTO_FAILURES.unreadable)).assets?.[0]?.uri;
}

/**
 * The folder where the camera writes its picture. The package deletes the file when it has the result. But a result
 * for a process that has ended never arrives, not even through the package's `getPendingResultAsync`.
 */
const pickedPictures = new Directory(Paths.cache, 'ImagePicker');

export const lostPhoto: LostPhoto = async (since) => {
  if (!pickedPictures.exists) return null;
  const [latest] = pickedPictures
    .list()
    .filter((entry) => entry instanceof File)
    // The package creates an empty file for the camera.
    .filter(({ size, modificationTime }) => size > 0 && (modificationTime ?? 0) >= since)
    .sort((a, b) => (b.modificationTime ?? 0) - (a.modificationTime ?? 0));
  return keepPicked(latest?.uri);
};

async function keepPicked(picture: string | null | undefined, file?: string) {
  if (!picture) return null;
  try {
    return await keepPhoto(picture, file);
  } finally {
    discard(picture);
  }
}

export const keepPhoto: KeepPhoto = async (uri, name) => {
  const {
    uri: jpeg,
    width,
    height,
  } = await orTell(scalePicture(uri, PHOTO_MAX_EDGE), PHOTO_FAILURES.unreadable);
  try {
    const keep = async () => writePhoto(files, await new File(jpeg).bytes(), name);
    return { file: await orTell(keep(), PHOTO_FAILURES.unwritten), width, height };
  } finally {
    discard(jpeg);
  }
};

/** Deletes a temporary copy of a picture. */
export function discard(uri: string): void {
  const file = new File(uri);
  if (file.exists) file.delete();
}
