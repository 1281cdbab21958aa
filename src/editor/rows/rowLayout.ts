import { PixelRatio, StyleSheet, type ViewStyle } from 'react-native';

/** The least width of a row's text: narrower columns break words apart. */
const NARROWEST = 110;

/** The words of a row take the width that is left beside the rest of it. */
export const wordsLayout = (narrowest = NARROWEST): ViewStyle => ({
  flexGrow: 1,
  flexShrink: 1,
  flexBasis: narrowest * PixelRatio.getFontScale(),
});

export const rowLayout = StyleSheet.create({
  /** Holds words and what stands beside them, or below them where there is no room for both. */
  beside: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
});
