import { Platform } from 'react-native';
import { lazyFile } from '@/platform/lazyFile';

/** What nobody needs who never switched Crazy Style on. */
export const PLAY = lazyFile<typeof import('./pieces')>(
  () => import('./pieces'),
  Platform.OS === 'web' ? undefined : () => require('./pieces'),
);
