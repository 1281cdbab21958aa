import { Platform } from 'react-native';
import { lazyFile } from '@/platform/lazyFile';

/** All that is drawn of the idle game. The browser fetches it when the card is first near the screen. */
export const GAME = lazyFile<typeof import('./pieces')>(
  () => import('./pieces'),
  Platform.OS === 'web' ? undefined : () => require('./pieces'),
);
