import type { PhotoFile } from '@/model/records';
import { addPhoto } from '@/platform/photos';
import { tell } from '../dialog/dialog';

/** Lets the user take or choose a photo, as `addPhoto` does, and tells them why when that fails. */
export const pickPhoto = (...how: Parameters<typeof addPhoto>): Promise<PhotoFile | null> =>
  orTellWhy(addPhoto(...how));

export async function orTellWhy(adding: Promise<PhotoFile | null>): Promise<PhotoFile | null> {
  try {
    return await adding;
  } catch (error) {
    await tell('Couldn’t add the photo', error instanceof Error ? error.message : '');
    return null;
  }
}
