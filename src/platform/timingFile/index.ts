import { File, Paths } from 'expo-file-system';
import type { WriteTimings } from './types';

export const writeTimings: WriteTimings = (json) => {
  const file = new File(Paths.document, 'perf.json');
  if (file.exists) file.delete();
  file.create();
  file.write(json);
};
