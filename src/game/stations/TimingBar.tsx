import { useState } from 'react';
import { type DimensionValue, StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';

/** A coloured part of the bar. Positions are from 0 to 1. */
type Zone = { readonly middle: number; readonly size: number; readonly colour: string };

type TimingBarProps = {
  width: DimensionValue;
  zones: readonly Zone[];
  /** The position of the marker, from 0 to 1. */
  place: SharedValue<number>;
};

/** A bar with a moving marker, and zones in which to stop it or not. */
export function TimingBar({ width, zones, place }: TimingBarProps) {
  const [measured, setMeasured] = useState(0);
  const marking = useAnimatedStyle(
    () => ({ transform: [{ translateX: place.get() * measured - MARKER / 2 }] }),
    [measured],
  );
  return (
    <View
      style={[styles.track, { width }]}
      onLayout={({ nativeEvent: { layout } }) => setMeasured(layout.width)}
    >
      {zones.map(({ middle, size, colour }) => (
        <View
          key={`${middle} ${colour}`}
          style={[
            styles.zone,
            {
              left: `${100 * (middle - size / 2)}%`,
              width: `${100 * size}%`,
              backgroundColor: colour,
            },
          ]}
        />
      ))}
      <Animated.View style={[styles.marker, marking]} />
    </View>
  );
}

const MARKER = 5;

const styles = StyleSheet.create({
  track: { height: 20, borderRadius: 6, backgroundColor: '#00000073' },
  zone: { position: 'absolute', top: 0, bottom: 0, borderRadius: 3 },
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
