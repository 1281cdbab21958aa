import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';

/** How soon an unintended second tap follows the first. */
export const SECOND_TAP_MS: Millis = 400;

/**
 * Ignores taps on what has just appeared. Trembling fingers often tap twice, and the second tap would press what came up
 * below the finger, such as the button that confirms a deletion. Covers its parent.
 */
export function TapCover() {
  const [isOver, setOver] = useState(false);
  useEffect(() => after(SECOND_TAP_MS, () => setOver(true)), []);
  // Users with a mouse may scroll at once.
  const forWheel: object = { onWheel: () => setOver(true) };
  return isOver ? null : <View aria-hidden style={styles.cover} {...forWheel} />;
}

const styles = StyleSheet.create({
  // Invisible. Without any background, gestures on Android would reach what is below.
  cover: { ...StyleSheet.absoluteFill, zIndex: 1, backgroundColor: 'rgba(0, 0, 0, 0.004)' },
});
