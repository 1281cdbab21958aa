import { useState } from 'react';
import { type NativeSyntheticEvent, Platform, StyleSheet, View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { impactAsync } from '@/ui/haptics';
import { BUBBLE_SKIN } from './bubbleSkin';

const THUMB = 28;
const STEPS = 10;
const MARKS = Array.from({ length: STEPS + 1 }, (_, step) => step);
const BY_KEY: Readonly<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowDown: -1,
  ArrowRight: 1,
  ArrowUp: 1,
};

/** A slider that clicks at each notch and changes nothing. */
export function ClickSlider() {
  const [width, setWidth] = useState(0);
  const [step, setStep] = useState(0);
  const way = Math.max(1, width - THUMB);
  const x = useSharedValue(0);
  const last = useSharedValue(0);

  const click = (to: number) => {
    setStep(to);
    void impactAsync('light');
  };
  const settle = (to: number) => {
    'worklet';
    const easing = Easing.out(Easing.quad);
    x.set(withTiming((to / STEPS) * way, { duration: 120, easing }));
  };
  const drag = usePanGesture({
    minDistance: 0,
    onUpdate: ({ changeX }) => {
      'worklet';
      x.set(Math.min(way, Math.max(0, x.get() + changeX)));
      const near = Math.round((x.get() / way) * STEPS);
      if (near === last.get()) return;
      last.set(near);
      scheduleOnRN(click, near);
    },
    onFinalize: () => {
      'worklet';
      settle(last.get());
    },
  });
  const stepBy = (by: number) => {
    const next = Math.min(STEPS, Math.max(0, last.get() + by));
    if (next === last.get()) return;
    last.set(next);
    settle(next);
    click(next);
  };
  const onKeyDown = (event: NativeSyntheticEvent<{ key: string }>) => {
    const by = BY_KEY[event.nativeEvent.key];
    if (by === undefined) return;
    event.preventDefault(); // The browser would scroll the page.
    stepBy(by);
  };
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: x.get() }] }));
  return (
    <View
      accessible
      role="slider"
      aria-label="Clicking slider"
      aria-valuemin={0}
      aria-valuemax={STEPS}
      aria-valuenow={step}
      accessibilityActions={ACTIONS}
      onAccessibilityAction={({ nativeEvent }) =>
        stepBy(nativeEvent.actionName === 'increment' ? 1 : -1)
      }
      {...(Platform.OS === 'web' && { onKeyDown, tabIndex: 0 })}
      style={styles.slider}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <View style={styles.track}>
        {MARKS.map((mark) => (
          <View key={mark} style={[styles.mark, { left: `${(100 * mark) / STEPS}%` }]} />
        ))}
      </View>
      <GestureDetector gesture={drag}>
        <Animated.View hitSlop={10} style={[styles.thumb, moved]} />
      </GestureDetector>
    </View>
  );
}

const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

const styles = StyleSheet.create({
  slider: { height: 40, justifyContent: 'center', borderRadius: 8 },
  track: { height: 6, borderRadius: 3, backgroundColor: '#F7C1DC' },
  mark: {
    position: 'absolute',
    top: -3,
    width: 2,
    height: 12,
    marginLeft: -1,
    backgroundColor: BUBBLE_SKIN.accent,
  },
  thumb: {
    position: 'absolute',
    left: 0,
    width: THUMB,
    height: THUMB,
    borderRadius: THUMB / 2,
    backgroundColor: '#F59E0B',
    boxShadow: '0 1px 4px rgba(42,16,48,0.35)',
  },
});
