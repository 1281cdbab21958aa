import { Platform, type ViewStyle } from 'react-native';

/**
 * For a column that fills the view around it. A browser lays out what changes in it from there on, not from
 * the top of the window, with each typed letter.
 */
export const OWN_LAYOUT = (
  Platform.OS === 'web' ? { position: 'absolute', inset: 0, contain: 'strict' } : {}
) as ViewStyle;
