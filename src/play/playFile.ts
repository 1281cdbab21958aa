import { Platform } from 'react-native';
import { lazyFile } from '@/platform/lazyFile';

/** The lazy code of Crazy Style and of the gems' themes. */
export const PLAY = lazyFile<typeof import('./pieces')>(
  () => import('./pieces'),
  Platform.OS === 'web' ? undefined : () => require('./pieces'),
);
