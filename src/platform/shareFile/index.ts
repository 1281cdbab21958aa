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
    file.delete(); // A full phone needs the room back.
    throw error;
  }
  await shareAsync(file.uri, { mimeType, dialogTitle: title });
};

/**
 * Nobody tells when a shared file has been read, so it stays until the next one is shared. All notes
 * with their photos would take up much room many times over.
 */
function emptyFolder(): Directory {
  const folder = new Directory(Paths.cache, 'shared');
  folder.create({ intermediates: true, idempotent: true });
  for (const left of folder.list()) left.delete();
  return folder;
}
