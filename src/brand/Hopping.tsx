import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { useHopStyle } from '@/ui/motion/hopClock';

type HoppingProps = {
  /** How high, where that isn't the usual height. */
  height?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** Lets its children hop now and then, in step with everything else that does. */
export function Hopping({ height, style, children }: HoppingProps) {
  return <Animated.View style={[style, useHopStyle(height)]}>{children}</Animated.View>;
}
