import { StyleSheet } from 'react-native';

/** Lies over all of its parent, with what it holds in the middle, and lets touches through. */
export const OVERLAY = {
  ...StyleSheet.absoluteFill,
  alignItems: 'center',
  justifyContent: 'center',
  pointerEvents: 'none',
} as const;
