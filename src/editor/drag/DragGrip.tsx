import type { ReactNode } from 'react';
import { View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import type { DragGesture } from './types';

/** Where a finger takes hold of a row. */
export function DragGrip({ gesture, children }: { gesture: DragGesture; children: ReactNode }) {
  return (
    <GestureDetector gesture={gesture}>
      <View collapsable={false}>{children}</View>
    </GestureDetector>
  );
}
