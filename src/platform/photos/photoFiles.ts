import { isPhotoName } from '@/model/exchange/checkValues';
import { newId } from '@/model/newId';
import { photoFileName } from '@/model/notes/photoSizes';
import type { Files } from '@/platform/files/types';
import type { PhotoFiles } from './types';

function photoPath(file: string): string {
  if (!isPhotoName(file)) throw new Error(`No name of a photo: ${file}`);
  return `photos/${file}`;
}

/**
 * Caches the addresses of photos: a browser creates a new one at every call, and keeps it until the page
 * closes.
 */
const addresses = new WeakMap<Files, Map<string, string>>();

export function photoFiles(files: Files): PhotoFiles & {
  /** Does nothing if there is no such photo. */
  removePhoto(file: string): Promise<void>;
} {
  const known = addresses.get(files) ?? new Map<string, string>();
  addresses.set(files, known);

  async function photoUri(file: string): Promise<string | null> {
    try {
      const uri = known.get(file) ?? (await files.addressOf(photoPath(file)));
      if (uri) known.set(file, uri);
      return uri;
    } catch {
      return null;
    }
  }
  const photoExists = async (file: string) => (await photoUri(file)) !== null;

  return {
    photoExists,
    photoUri,
    removePhoto: async (file) => {
      known.delete(file);
      await files.remove(photoPath(file));
    },
    photoBase64: async (file) => files.readBase64(photoPath(file)),
    writePhotoBase64: async (file, content) => {
      if (await photoExists(file)) throw new Error(`There is a photo ${file} already.`);
      await files.writeBase64(photoPath(file), content);
    },
  };
}

/** Writes a photo, completely or not at all, and resolves to its file name. */
export async function writePhoto(
  files: Files,
  jpeg: Uint8Array,
  file = photoFileName(newId()),
): Promise<string> {
  await files.write(photoPath(file), (write) => write(jpeg));
  return file;
}

/** Messages for the user when a photo can't be added. */
export const PHOTO_FAILURES = {
  unreadable: 'This picture couldn’t be read. Save it as a JPEG, then add that one.',
  unwritten: 'The photo couldn’t be saved. There may be no room left.',
};

/** Replaces the error of failed work by one with a message for the user. */
export const orTell = <T>(work: Promise<T>, sentence: string): Promise<T> =>
  work.catch((cause: unknown) => Promise.reject(new Error(sentence, { cause })));
