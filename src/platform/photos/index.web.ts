import { PHOTO_JPEG_QUALITY, resizeFor } from '@/model/notes/photoSizes';
import { files } from '@/platform/files';
import { protectFiles } from '@/platform/protectFiles';
import { onWhite } from './onWhite';
import { orTell, PHOTO_FAILURES, photoFiles, writePhoto } from './photoFiles';
import type { AddPhoto, KeepPhoto, LostPhoto } from './types';

export const { photoExists, photoUri, photoBase64, writePhotoBase64 } = photoFiles(files);

/** Only browsers on phones open the camera. Others would show a file dialog. */
export const hasCamera = 'capture' in HTMLInputElement.prototype;

export const addPhoto: AddPhoto = async (fromCamera = false, file) => {
  const picture = await choosePicture(fromCamera);
  return picture && keep(picture, file);
};

export const lostPhoto: LostPhoto = async () => null;

export const keepPhoto: KeepPhoto = async (uri, file) => {
  const picture = fetch(uri).then((found) => found.blob());
  return keep(await orTell(picture, PHOTO_FAILURES.unreadable), file);
};

function choosePicture(fromCamera: boolean): Promise<File | null> {
  const input = document.createElement('input');
  Object.assign(input, { type: 'file', accept: 'image/*' });
  if (fromCamera) input.setAttribute('capture', 'environment');
  return new Promise((resolve) => {
    input.addEventListener('cancel', () => resolve(null));
    input.addEventListener('change', () => resolve(input.files?.[0] ?? null));
    input.click();
  });
}

async function keep(picture: Blob, name?: string) {
  const { jpeg, size } = await orTell(scale(picture), PHOTO_FAILURES.unreadable);
  protectFiles();
  const file = await orTell(writePhoto(files, jpeg, name), PHOTO_FAILURES.unwritten);
  return { file, ...size };
}

async function scale(picture: Blob) {
  // The browser also rotates the picture upright, as its EXIF data say.
  const image = await createImageBitmap(picture);
  try {
    const size = resizeFor(image);
    const blob = await onWhite(image, size).convertToBlob({
      type: 'image/jpeg',
      quality: PHOTO_JPEG_QUALITY,
    });
    return { jpeg: new Uint8Array(await blob.arrayBuffer()), size };
  } finally {
    image.close();
  }
}
