import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, {
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { canSwipe } from '@/editor/drag/canSwipe';
import { leaveScrolling } from '@/editor/drag/leaveScrolling';
import { FRICTION, fullSwipeLimit, type Rests, restAfter } from './places';

/** The state of a swipe, for the buttons beside the card. */
export type Swipe = {
  readonly displacement: SharedValue<number>;
  /** How far the card is pulled until letting go acts at once. */
  readonly limit: number;
  close(): void;
};

type SwipeableProps = {
  enabled: boolean;
  rests: Rests;
  /** Called when a long swipe ends, to the left (-1) or to the right (1). */
  onFull: (to: -1 | 1) => void;
  /** Renders what lies beside the card, only while that is moved. */
  beside: (swipe: Swipe) => ReactNode;
  style?: ViewStyle;
  children: ReactNode;
};

const SETTLE = { mass: 2, damping: 1000, stiffness: 700, overshootClamping: true };

/** A card that a finger can move aside, to reach what lies there. */
export function Swipeable(props: SwipeableProps) {
  const { enabled, rests, onFull, beside, style, children } = props;
  const displacement = useSharedValue(0);
  const rest = useSharedValue(0);
  const limit = fullSwipeLimit(useWindowDimensions().width, rests);
  // Most cards are never swiped: the buttons beside one exist only while it is.
  const [isOpen, setOpen] = useState(false);

  const settle = (to: number) => {
    'worklet';
    rest.set(to);
    displacement.set(
      withSpring(to, SETTLE, (finished) => {
        if (finished && to === 0) scheduleOnRN(setOpen, false);
      }),
    );
  };
  const close = () => settle(0);
  const endFull = (to: -1 | 1) => {
    close();
    onFull(to);
  };

  const pan = leaveScrolling({
    enabled: enabled && canSwipe(),
    activeOffsetX: [-10, 10],
    failOffsetY: [-12, 12],
    onActivate: () => {
      'worklet';
      scheduleOnRN(setOpen, true);
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      const pulled = rest.get() + translationX / FRICTION;
      displacement.set(rests.right === 0 ? Math.min(0, pulled) : pulled);
    },
    onDeactivate: ({ translationX, velocityX }) => {
      'worklet';
      if (Math.abs(displacement.get()) > limit) {
        scheduleOnRN(endFull, displacement.get() < 0 ? -1 : 1);
      } else {
        settle(restAfter(rest.get(), translationX, velocityX, rests));
      }
    },
  });
  const gesture = usePanGesture(pan);
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: displacement.get() }] }));

  return (
    <GestureDetector gesture={gesture}>
      <View style={style} collapsable={false}>
        {isOpen && beside({ displacement, limit, close })}
        <Animated.View style={moved}>
          {children}
          {isOpen && (
            <Pressable style={StyleSheet.absoluteFill} aria-label="Close actions" onPress={close} />
          )}
        </Animated.View>
      </View>
    </GestureDetector>
  );
}
