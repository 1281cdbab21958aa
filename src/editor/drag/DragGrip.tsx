import type { ReactNode } from 'react';
import { View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import type { DragGesture } from './types';

type DragGripProps = {
  gesture: DragGesture;
  /** A handle only drags. What is held to lift it can also be scrolled, and its text selected. */
  handle?: boolean;
  children: ReactNode;
};

/** Where a finger takes hold of a row. */
export function DragGrip({ gesture, handle = false, children }: DragGripProps) {
  return (
    <GestureDetector
      gesture={gesture}
      touchAction={handle ? 'none' : 'pan-y'}
      userSelect={handle ? 'none' : 'auto'}
    >
      <View collapsable={false}>{children}</View>
    </GestureDetector>
  );
}
