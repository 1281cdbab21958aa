import { Platform } from 'react-native';
import { laterFile } from '@/platform/laterFile';

/** A few days a year have any. */
export const useDecorations = laterFile<typeof import('./decorations')>(
  () => import('./decorations'),
  Platform.OS === 'web' ? undefined : () => require('./decorations'),
).use;
