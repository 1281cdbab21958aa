import { File } from 'expo-file-system';
import { captureRef } from 'react-native-view-shot';
import type { PictureOf } from './types';

export const pictureOf: PictureOf = async (view) => {
  const taken = new File(await captureRef(view, { format: 'png' }));
  try {
    return await taken.bytes();
  } finally {
    taken.delete();
  }
};
