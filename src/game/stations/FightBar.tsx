import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { type Bar, PERFECT, SPIKE_W } from '@/model/game/bout';

/** Where to strike, and where better not. */
export function FightBar({ bar, place }: { bar: Bar; place: SharedValue<number> }) {
  const { centre, zone, spikes } = bar;
  const [width, setWidth] = useState(0);
  const marking = useAnimatedStyle(
    () => ({ transform: [{ translateX: place.get() * width - MARKER / 2 }] }),
    [width],
  );
  return (
    <View style={styles.track} onLayout={({ nativeEvent: { layout } }) => setWidth(layout.width)}>
      <View style={[styles.part, across(centre, zone), { backgroundColor: '#C9962B' }]} />
      <View style={[styles.part, across(centre, zone * PERFECT), { backgroundColor: '#FFE27A' }]} />
      {spikes.map((spike) => (
        <View
          key={spike}
          style={[styles.part, across(spike, SPIKE_W), { backgroundColor: '#DC2626' }]}
        />
      ))}
      <Animated.View style={[styles.marker, marking]} />
    </View>
  );
}

const across = (middle: number, width: number) =>
  ({ left: `${100 * (middle - width / 2)}%`, width: `${100 * width}%` }) as const;

const MARKER = 5;

const styles = StyleSheet.create({
  track: { width: '92%', height: 22, borderRadius: 6, backgroundColor: '#00000073' },
  part: { position: 'absolute', top: 0, bottom: 0, borderRadius: 3 },
  marker: {
    position: 'absolute',
    top: -3,
    bottom: -3,
    width: MARKER,
    borderRadius: 2,
    backgroundColor: '#FFFFFF',
    boxShadow: '0 0 3px #000000',
  },
});
