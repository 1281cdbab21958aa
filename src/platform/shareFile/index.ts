import { Directory, File, Paths } from 'expo-file-system';
import { isAvailableAsync, shareAsync } from 'expo-sharing';
import type { ShareFile } from './types';

export const shareFile: ShareFile = async ({ name, mimeType, title = name }, produce) => {
  if (!(await isAvailableAsync())) throw new Error('Sharing isn’t available on this device.');
  const file = new File(emptyFolder(), name);
  file.create();
  try {
    await produce((piece) => file.write(piece, { append: true }));
  } catch (error) {
    file.delete(); // The phone may be full.
    throw error;
  }
  await shareAsync(file.uri, { mimeType, dialogTitle: title });
};

/**
 * Deletes earlier shared files, as all notes with their photos take up much room. It happens only now, as
 * there is no event when another application has read a file.
 */
function emptyFolder(): Directory {
  const folder = new Directory(Paths.cache, 'shared');
  folder.create({ intermediates: true, idempotent: true });
  for (const left of folder.list()) left.delete();
  return folder;
}
