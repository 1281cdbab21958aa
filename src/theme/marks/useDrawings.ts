import { Platform } from 'react-native';
import { laterFile } from '@/platform/laterFile';

const FILE = laterFile<typeof import('./drawings')>(
  () => import('./drawings'),
  Platform.OS === 'web' ? undefined : () => require('./drawings'),
);

/** The themes' drawings, once they are loaded. */
export const useDrawings = FILE.use;
export const bringDrawings = FILE.bring;
