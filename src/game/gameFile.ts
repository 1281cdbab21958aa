import { Platform } from 'react-native';
import { laterFile } from '@/platform/laterFile';

/** All that is drawn of the idle game. The browser fetches it when the card is first near the screen. */
export const GAME = laterFile<typeof import('./pieces')>(
  () => import('./pieces'),
  Platform.OS === 'web' ? undefined : () => require('./pieces'),
);
