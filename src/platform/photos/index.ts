import { File } from 'expo-file-system';
import { getPendingResultAsync, launchImageLibraryAsync } from 'expo-image-picker';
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

export const lostPhoto: LostPhoto = async () => {
  const picked = await getPendingResultAsync();
  return picked && 'assets' in picked ? keepPicked(picked.assets?.[0]?.uri) : null;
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
