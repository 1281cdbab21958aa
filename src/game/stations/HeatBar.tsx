import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { COOK_CENTRE } from '@/model/game/cook';

/** How hot the pan is, and where it is just right. */
export function HeatBar({ heat, zone }: { heat: SharedValue<number>; zone: number }) {
  const marking = useAnimatedStyle(() => ({
    transform: [{ translateX: heat.get() * WIDTH - MARKER / 2 }],
  }));
  return (
    <View style={styles.track}>
      <View
        style={[styles.zone, { left: (COOK_CENTRE - zone / 2) * WIDTH, width: zone * WIDTH }]}
      />
      <Animated.View style={[styles.marker, marking]} />
    </View>
  );
}

const WIDTH = 160;
const MARKER = 5;

const styles = StyleSheet.create({
  track: { width: WIDTH, height: 14, borderRadius: 7, backgroundColor: '#00000066' },
  zone: { position: 'absolute', top: 0, bottom: 0, borderRadius: 4, backgroundColor: '#F2D16B' },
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
