import { Platform } from 'react-native';
import { lazyFile } from '@/platform/lazyFile';

/** The introduction's code. Browsers fetch it only when the introduction is shown. */
export const INTRODUCTION = lazyFile<typeof import('./Introduction')>(
  () => import('./Introduction'),
  Platform.OS === 'web' ? undefined : () => require('./Introduction'),
);
