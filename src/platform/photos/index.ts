import { File } from 'expo-file-system';
import {
  getPendingResultAsync,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
} from 'expo-image-picker';
import { PHOTO_MAX_EDGE } from '@/model/notes/photoSizes';
import { files } from '@/platform/files';
import { orTell, PHOTO_FAILURES, photoFiles, writePhoto } from './photoFiles';
import { scalePicture } from './scalePicture';
import type { AddPhoto, KeepPhoto, LostPhoto } from './types';

export const { photoExists, photoUri, photoBase64, writePhotoBase64 } = photoFiles(files);

/** Whether `addPhoto` can take a picture. */
export const hasCamera = true;

const NO_PICTURE = 'The camera didn’t give a picture.';
const NO_CAMERA = 'Turn on the camera for Vellumary in Settings to take photos.';

export const addPhoto: AddPhoto = async (fromCamera = false, file) => {
  if (fromCamera) {
    const { granted, canAskAgain } = await requestCameraPermissionsAsync();
    // Android doesn't ask again, and the button would seem to do nothing.
    if (!granted && !canAskAgain) throw new Error(NO_CAMERA);
    if (!granted) return null;
  }
  const pick = fromCamera ? launchCameraAsync : launchImageLibraryAsync;
  const picked = await orTell(
    pick({ mediaTypes: 'images', quality: 1 }),
    fromCamera ? NO_PICTURE : PHOTO_FAILURES.unreadable,
  );
  return keepPicked(picked, file);
};

export const lostPhoto: LostPhoto = async () => {
  const picked = await getPendingResultAsync();
  return picked && 'assets' in picked ? keepPicked(picked) : null;
};

async function keepPicked({ assets }: ImagePickerResult, file?: string) {
  const [picture] = assets ?? [];
  if (!picture) return null;
  try {
    return await keepPhoto(picture.uri, file);
  } finally {
    discard(picture.uri); // A copy of the whole picture, made for us.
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

function discard(uri: string): void {
  const file = new File(uri);
  if (file.exists) file.delete();
}
