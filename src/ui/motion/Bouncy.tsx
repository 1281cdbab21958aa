import type { ReactNode } from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import Animated, {
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { impactAsync } from '../haptics';
import { isCrazy } from './crazy';
import { bounce, movement } from './motion';
import { SNAP } from './motionCurves';
import { useReducedMotion } from './useReducedMotion';

/** The scale of a pressed control. */
const PRESS_SCALE = 0.94;

type BouncyProps = Omit<PressableProps, 'style' | 'children' | 'android_ripple'> & {
  scaleTo?: number;
  /** The platform's touch ripple, drawn over the content. */
  ripple?: PressableProps['android_ripple'];
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

/** A pressable that shrinks a little under the finger and springs back. */
export function Bouncy({ scaleTo, ripple, onPressIn, onPressOut, style, ...rest }: BouncyProps) {
  const press = usePressScale(scaleTo);

  const pressIn = (event: GestureResponderEvent) => {
    press.onPressIn();
    if (isCrazy()) impactAsync('light');
    onPressIn?.(event);
  };
  const pressOut = (event: GestureResponderEvent) => {
    press.onPressOut();
    onPressOut?.(event);
  };

  return (
    <AnimatedPressable
      {...rest}
      android_ripple={ripple && { ...ripple, foreground: true }}
      onPressIn={pressIn}
      onPressOut={pressOut}
      style={[style, press.style]}
    />
  );
}

/** The press feedback alone: a style, and the handlers that drive it. */
function usePressScale(scaleTo = PRESS_SCALE) {
  const reduced = useReducedMotion();
  const pressed = useSharedValue(0);

  const style = useAnimatedStyle(
    () =>
      reduced
        ? { opacity: 1 - pressed.value * 0.4 }
        : { transform: [{ scale: 1 - pressed.value * (1 - scaleTo) }] },
    [reduced, scaleTo],
  );

  // Dimming isn't movement, so it also works while motion is reduced.
  const dim = (to: number) =>
    withTiming(to, { ...movement(SNAP), reduceMotion: ReduceMotion.Never });

  return {
    style,
    onPressIn: () => pressed.set(dim(1)),
    onPressOut: () => pressed.set(reduced ? dim(0) : bounce(0)),
  };
}
