import Constants from 'expo-constants';
import { Directory, File, Paths } from 'expo-file-system';
import { replaceFile } from '../files/replaceFile';
import type { MapPictures } from './types';

const folder = new Directory(Paths.cache, 'maps');

export const mapPictures: MapPictures = {
  // It takes a key of the map service: set this in app.json with `android.config.googleMaps.apiKey`.
  drawsMaps: Constants.expoConfig?.extra?.androidMaps === true,
  find: (name) => {
    const file = new File(folder, name);
    return file.exists ? file.uri : null;
  },
  keep: async (name, uri) => {
    folder.create({ intermediates: true, idempotent: true });
    await replaceFile({ uri }, new File(folder, name));
  },
};
