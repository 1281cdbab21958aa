import { usePathname } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { hearOf, type Place } from '@/state/happenings';
import { useUI } from '@/state/useUI';

/** How soon an unintended second tap follows the first. */
const SOON_MS: Millis = 400;
const SIZE = 56;

/**
 * Ignores a second tap in the same place right after the first one ended writing, opened or closed a screen, or ticked
 * an item. Trembling fingers often tap twice. The second tap would hit what was below a button, such as the gear below
 * Done in the settings, which opens them again.
 */
export function SecondTap() {
  const isWriting = useUI((ui) => ui.editing !== null);
  const path = usePathname();
  const [place, setPlace] = useState<Place>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: A new path is one of the reasons.
  useEffect(() => {
    if (!isWriting) setPlace(touchedAt);
  }, [isWriting, path]);
  useEffect(() => hearOf('ticked', () => setPlace(touchedAt)), []);
  useEffect(() => (place ? after(SOON_MS, () => setPlace(undefined)) : undefined), [place]);

  if (!place) return null;
  return <View aria-hidden style={[styles.cover, { left: place.x, top: place.y }]} />;
}

/** Where the last touch began. */
let touchedAt: Place | undefined;
hearOf('touched', (place) => {
  touchedAt = place;
});

const styles = StyleSheet.create({
  cover: {
    position: 'absolute',
    width: SIZE,
    height: SIZE,
    margin: -SIZE / 2,
    // Invisible. Without any background, gestures on Android would reach what is below.
    backgroundColor: 'rgba(0, 0, 0, 0.004)',
  },
});
