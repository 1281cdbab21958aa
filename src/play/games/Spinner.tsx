import { Pressable, StyleSheet, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, {
  useAnimatedReaction,
  useAnimatedStyle,
  useSharedValue,
  withDecay,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { circle } from '@/ui/circle';
import { selectionAsync } from '@/ui/haptics';
import { BUBBLE_SKIN } from './bubbleSkin';

const SIZE = 76;
const SLOWS = 0.997;
/** The speed after a tap or key, in degrees per second. */
const FLICK = 1100;

const tick = () => void selectionAsync();

/** A fidget spinner. */
export function Spinner() {
  const angle = useSharedValue(0);
  const run = (velocity: number) => {
    'worklet';
    angle.set(withDecay({ velocity, deceleration: SLOWS }));
  };
  const drag = usePanGesture({
    minDistance: 4,
    onUpdate: ({ changeX, changeY }) => {
      'worklet';
      angle.set(angle.get() + 1.2 * changeX - 0.4 * changeY);
    },
    onDeactivate: ({ velocityX }) => {
      'worklet';
      run(1.4 * velocityX);
    },
  });
  useAnimatedReaction(
    () => Math.floor(angle.get() / 90),
    (quarter, last) => {
      if (last !== null && quarter !== last) scheduleOnRN(tick);
    },
  );
  const turned = useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.get()}deg` }] }));
  return (
    <GestureDetector gesture={drag}>
      <Pressable
        role="button"
        aria-label="Fidget spinner. Flick to spin"
        style={styles.spinner}
        onPress={() => run(FLICK)}
      >
        <Animated.View style={[styles.spinner, turned]}>
          {LOBES.map((lobe) => (
            <View key={lobe} style={[styles.lobe, { transform: lobePosition(lobe) }]}>
              <View style={styles.weight} />
            </View>
          ))}
          <View style={styles.hub} />
        </Animated.View>
      </Pressable>
    </GestureDetector>
  );
}

const LOBES = [0, 120, 240];
const lobePosition = (degrees: number) => [{ rotate: `${degrees}deg` }, { translateY: -20 }];

const styles = StyleSheet.create({
  spinner: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
  lobe: { position: 'absolute', ...circle(30), backgroundColor: '#7C3AED' },
  weight: { width: 12, height: 12, borderRadius: 6, backgroundColor: '#C4B5FD' },
  hub: {
    width: 22,
    height: 22,
    borderWidth: 3,
    borderRadius: 11,
    borderColor: '#7C3AED',
    backgroundColor: BUBBLE_SKIN.bg,
  },
});
