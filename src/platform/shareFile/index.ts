import { Directory, File, Paths } from 'expo-file-system';
import { isAvailableAsync, shareAsync } from 'expo-sharing';
import type { Millis } from '@/model/records';
import { now } from '../clock';
import { appendTo } from '../files/appendTo';
import type { ShareFile } from './types';

export const shareFile: ShareFile = async ({ name, mimeType, title = name }, produce) => {
  if (!(await isAvailableAsync())) throw new Error('Sharing isn’t available on this device.');
  const file = new File(newFolder(), name);
  file.create({ overwrite: true });
  try {
    await produce(appendTo(file));
  } catch (error) {
    file.delete(); // The phone may be full.
    throw error;
  }
  await shareAsync(file.uri, { mimeType, dialogTitle: title });
};

/** For how long another application may read a shared file, such as to upload it. */
const KEPT_MS: Millis = 60 * 60_000;

/**
 * Makes a folder for one shared file, named by its time. Deletes those of earlier ones, as all notes with their photos
 * take up much room. It happens only now, as there is no event when another application has read a file.
 */
function newFolder(): Directory {
  const shared = new Directory(Paths.cache, 'shared');
  shared.create({ intermediates: true, idempotent: true });
  for (const earlier of shared.list()) {
    const isRecent = Math.abs(now() - Number(earlier.name)) < KEPT_MS;
    if (!isRecent) earlier.delete();
  }
  const folder = new Directory(shared, String(now()));
  folder.create({ idempotent: true });
  return folder;
}
