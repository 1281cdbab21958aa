import { File, Paths } from 'expo-file-system';
import type { WriteTimings } from './types';

export const writeTimings: WriteTimings = (json) =>
  new File(Paths.document, 'perf.json').writeSync(json);
