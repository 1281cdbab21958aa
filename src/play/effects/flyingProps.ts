import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { Millis } from '@/model/records';
import type { Film } from '@/ui/motion/film';

export type FlyingProps = {
  film: Film;
  duration: Millis;
  delay?: Millis;
  /** Another number plays the film again. */
  turn?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};
