import { Platform, type ViewStyle } from 'react-native';

/**
 * For a column that fills its parent. When its content changes, such as with each typed letter, the browser lays
 * out only this column, not the whole window.
 */
export const OWN_LAYOUT = (
  Platform.OS === 'web' ? { position: 'absolute', inset: 0, contain: 'strict' } : {}
) as ViewStyle;
