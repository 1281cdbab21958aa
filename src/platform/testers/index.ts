import type { ForTesters } from './types';

export const FOR_TESTERS: ForTesters =
  process.env.NODE_ENV === 'development' || process.env.EXPO_PUBLIC_TESTERS === '1';
