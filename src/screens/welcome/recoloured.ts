import type { ViewStyle } from 'react-native';

/** Part of a moving view's style: its colours pass over into those of a theme that was just put on. */
export const RECOLOURED = {
  transitionProperty: ['backgroundColor', 'color'],
  transitionDuration: 320,
} as object as ViewStyle;
