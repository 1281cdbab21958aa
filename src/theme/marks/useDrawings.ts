import { Platform } from 'react-native';
import { lazyFile } from '@/platform/lazyFile';

const FILE = lazyFile<typeof import('./drawings')>(
  () => import('./drawings'),
  Platform.OS === 'web' ? undefined : () => require('./drawings'),
);

/** The themes' drawings, once they are loaded. */
export const useDrawings = FILE.use;
export const loadDrawings = FILE.load;
