import { AccessibilityInfo } from 'react-native';
import type { TimeToAct } from './types';

/** With a screen reader, users first hear what happened, and then look for the button by swiping. */
const BY_EAR_MS = 30_000;

export const timeToAct: TimeToAct = async (ms) => {
  const [recommended, isByEar] = await Promise.all([
    AccessibilityInfo.getRecommendedTimeoutMillis(ms),
    AccessibilityInfo.isScreenReaderEnabled(),
  ]);
  return Math.max(ms, recommended, isByEar ? BY_EAR_MS : 0);
};
