import { Platform } from 'react-native';
import { lazyFile } from '@/platform/lazyFile';

/** Only who sees the introduction fetches it. */
export const INTRODUCTION = lazyFile<typeof import('./Introduction')>(
  () => import('./Introduction'),
  Platform.OS === 'web' ? undefined : () => require('./Introduction'),
);
