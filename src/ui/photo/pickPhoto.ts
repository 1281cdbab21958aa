import type { PhotoFile } from '@/model/records';
import { addPhoto } from '@/platform/photos';
import { tell, useDialogs } from '../dialog/dialog';

/** Lets the user take or choose a photo, as `addPhoto` does, and tells them why when that fails. */
export async function pickPhoto(...how: Parameters<typeof addPhoto>): Promise<PhotoFile | null> {
  try {
    return await addPhoto(...how);
  } catch (error) {
    await tellWhy(error);
    return null;
  }
}

/** Tells why a photo couldn't be added, and once for several that fail together. */
export async function tellWhy(error: unknown): Promise<void> {
  const why = error instanceof Error ? error.message : '';
  const isTold = useDialogs.getState().some(({ message }) => message === why);
  if (!isTold) await tell('Couldn’t add the photo', why);
}
