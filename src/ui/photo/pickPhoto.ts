import type { PhotoFile } from '@/model/records';
import { addPhoto } from '@/platform/photos';
import { tell, useDialogs } from '../dialog/dialog';

/** Like `addPhoto`, but if it fails, tells the user why and resolves to null. */
export async function pickPhoto(...how: Parameters<typeof addPhoto>): Promise<PhotoFile | null> {
  try {
    return await addPhoto(...how);
  } catch (error) {
    await tellWhy(error);
    return null;
  }
}

/** Tells the user why a photo couldn't be added, but only once if several fail together. */
export async function tellWhy(error: unknown): Promise<void> {
  const why = error instanceof Error ? error.message : '';
  const isTold = useDialogs.getState().some(({ message }) => message === why);
  if (!isTold) await tell('Couldn’t add the photo', why);
}
