import { Platform } from 'react-native';
import { laterFile } from '@/platform/laterFile';

const FILE = laterFile<typeof import('./drawings')>(
  () => import('./drawings'),
  Platform.OS === 'web' ? undefined : () => require('./drawings'),
);

/** What a theme draws in its own hand, once somebody wants it and it is there. */
export const useDrawings = FILE.use;
export const bringDrawings = FILE.bring;
