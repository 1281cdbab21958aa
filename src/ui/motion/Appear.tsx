import { createContext, type ReactNode, type RefObject, useContext, useState } from 'react';
import Animated from 'react-native-reanimated';
import { glideIn, glideLayout, snapOut } from './motion';
import { useReducedMotion } from './useReducedMotion';

/** Whether the screen around has been drawn before. */
export const ScreenShown = createContext<RefObject<boolean> | null>(null);

/** Moves its children in when they come to a screen that is already there, and out again. */
export function Appear({ children }: { children: ReactNode }) {
  const reduced = useReducedMotion();
  const screen = useContext(ScreenShown);
  const [enters] = useState(() => screen?.current ?? true);
  return (
    <Animated.View
      style={enters ? glideIn(reduced) : undefined}
      exiting={snapOut(reduced)}
      layout={glideLayout(reduced)}
    >
      {children}
    </Animated.View>
  );
}
