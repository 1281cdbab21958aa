import { File, Paths } from 'expo-file-system';
import type { AsFile } from './types';

export const asFile: AsFile = async (bytes, name, use) => {
  const file = new File(Paths.cache, name);
  file.create({ intermediates: true, overwrite: true });
  try {
    await file.write(bytes);
    return await use(file.uri);
  } finally {
    file.delete();
  }
};
