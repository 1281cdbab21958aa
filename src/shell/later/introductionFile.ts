import { Platform } from 'react-native';
import { laterFile } from '@/platform/laterFile';

/** Only who sees the introduction fetches it. */
export const INTRODUCTION = laterFile<typeof import('./Introduction')>(
  () => import('./Introduction'),
  Platform.OS === 'web' ? undefined : () => require('./Introduction'),
);
