import { Platform } from 'react-native';
import { lazyFile } from '@/platform/lazyFile';

/** The lazy code of the idle game. Browsers fetch it when the user first scrolls near it. */
export const GAME = lazyFile<typeof import('./pieces')>(
  () => import('./pieces'),
  Platform.OS === 'web' ? undefined : () => require('./pieces'),
);
