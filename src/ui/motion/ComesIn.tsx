import type { ComponentProps } from 'react';
import Animated from 'react-native-reanimated';
import { useShownOnce } from '../timing/useShownOnce';
import { glideIn } from './motion';
import { useReducedMotion } from './useReducedMotion';

type ComesInProps = Omit<ComponentProps<typeof Animated.View>, 'style'> & {
  /** Its index among the rows that enter, for their delay. Undefined: it isn't animated. */
  place: number | undefined;
};

/** A row whose enter animation plays when its screen is first shown. The screen may render long before that. */
export function ComesIn({ place, ...row }: ComesInProps) {
  const reduced = useReducedMotion();
  const shown = useShownOnce();
  return <Animated.View {...row} style={shown && place !== undefined && glideIn(reduced, place)} />;
}
