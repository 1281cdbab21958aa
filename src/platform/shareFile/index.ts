import { File, Paths } from 'expo-file-system';
import { isAvailableAsync, shareAsync } from 'expo-sharing';
import type { ShareFile } from './types';

export const shareFile: ShareFile = async ({ name, mimeType, title = name }, produce) => {
  if (!(await isAvailableAsync())) throw new Error('Sharing isn’t available on this device.');
  const file = new File(Paths.cache, name);
  file.create({ overwrite: true });
  await produce((piece) => file.write(piece, { append: true }));
  await shareAsync(file.uri, { mimeType, dialogTitle: title });
};
