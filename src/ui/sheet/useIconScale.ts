import { useWindowDimensions } from 'react-native';

/** The factor by which icon tiles grow with the phone's text size, up to 1.5. */
export function useIconScale(): number {
  return Math.min(1.5, Math.max(1, useWindowDimensions().fontScale));
}
