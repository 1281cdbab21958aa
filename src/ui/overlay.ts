import { StyleSheet } from 'react-native';

/** Covers its parent, centres its content and lets touches through. */
export const OVERLAY = {
  ...StyleSheet.absoluteFill,
  alignItems: 'center',
  justifyContent: 'center',
  pointerEvents: 'none',
} as const;
