import { useWindowDimensions } from 'react-native';

/** How icon tiles grow with the phone's text size: with it, up to one and a half times. */
export function useIconScale(): number {
  return Math.min(1.5, Math.max(1, useWindowDimensions().fontScale));
}
