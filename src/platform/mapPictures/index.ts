import { Directory, File, Paths } from 'expo-file-system';
import { BUILD } from '../build';
import { replaceFile } from '../files/replaceFile';
import type { MapPictures } from './types';

const folder = new Directory(Paths.cache, 'maps');

export const mapPictures: MapPictures = {
  drawsMaps: BUILD.androidMaps,
  find: (name) => {
    const file = new File(folder, name);
    return file.exists ? file.uri : null;
  },
  keep: async (name, uri) => {
    folder.create({ intermediates: true, idempotent: true });
    await replaceFile({ uri }, new File(folder, name));
  },
  clear: () => {
    if (folder.exists) folder.delete();
  },
};
