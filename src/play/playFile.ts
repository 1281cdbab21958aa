import { Platform } from 'react-native';
import { laterFile } from '@/platform/laterFile';

/** What nobody needs who never switched Crazy Style on. */
export const PLAY = laterFile<typeof import('./pieces')>(
  () => import('./pieces'),
  Platform.OS === 'web' ? undefined : () => require('./pieces'),
);
