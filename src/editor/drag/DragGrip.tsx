import { createContext, type ReactNode, useContext } from 'react';
import { View } from 'react-native';
import { GestureDetector, type PanGesture } from 'react-native-gesture-handler';

/**
 * What drags the row around. A context and no property: it is another one whenever rows can't be
 * lifted for a while, and nothing that stands in them needs to be drawn again for that.
 */
export const RowGesture = createContext<PanGesture | null>(null);

/** Where a finger takes hold of a row. Outside of a list it does nothing. */
export function DragGrip({ children }: { children: ReactNode }) {
  const gesture = useContext(RowGesture);
  if (!gesture) return children;
  return (
    <GestureDetector gesture={gesture}>
      <View collapsable={false}>{children}</View>
    </GestureDetector>
  );
}
