import { Platform } from 'react-native';
import { laterFile } from '@/platform/laterFile';

/** The introduction. Only who sees it fetches it. */
export const ONBOARDING = laterFile<typeof import('@/screens/welcome/Onboarding')>(
  () => import('@/screens/welcome/Onboarding'),
  Platform.OS === 'web' ? undefined : () => require('@/screens/welcome/Onboarding'),
);
