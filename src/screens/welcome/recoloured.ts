import type { ViewStyle } from 'react-native';

/** A style for animated views: when the theme changes, their colours fade to the new ones. */
export const RECOLOURED = {
  transitionProperty: ['backgroundColor', 'color'],
  transitionDuration: 320,
} as object as ViewStyle;
