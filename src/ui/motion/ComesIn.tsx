import type { ComponentProps } from 'react';
import Animated from 'react-native-reanimated';
import { useShownOnce } from '../timing/useShownOnce';
import { glideIn } from './motion';
import { useReducedMotion } from './useReducedMotion';

type ComesInProps = Omit<ComponentProps<typeof Animated.View>, 'style'> & {
  /** Its place among those that come in. Without one, it stands there from the start. */
  place: number | undefined;
};

/** A row that comes in with a movement once its screen is first seen: that may be drawn long before. */
export function ComesIn({ place, ...row }: ComesInProps) {
  const reduced = useReducedMotion();
  const shown = useShownOnce();
  return <Animated.View {...row} style={shown && place !== undefined && glideIn(reduced, place)} />;
}
