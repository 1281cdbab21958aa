import { Platform } from 'react-native';
import { lazyFile } from '@/platform/lazyFile';

/** Loads the decorations only when needed: only a few days a year have any. */
export const useDecorations = lazyFile<typeof import('./decorations')>(
  () => import('./decorations'),
  Platform.OS === 'web' ? undefined : () => require('./decorations'),
).use;
