import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useCrazy } from './crazy';

export type HoppingProps = {
  /** Overrides the usual height, in points. */
  height?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

const HOP_HEIGHT = 5;

/** Crazy Style makes everything hop higher. */
export const useHopHeight = (height = HOP_HEIGHT): number => (useCrazy() ? height * 1.8 : height);
