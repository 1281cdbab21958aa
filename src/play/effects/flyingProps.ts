import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Millis } from '@/model/records';
import type { Keyframes } from '@/ui/motion/keyframes';

export type FlyingProps = {
  keyframes: Keyframes;
  duration: Millis;
  delay?: Millis;
  /** Another number plays the animation again. */
  replayKey?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};
