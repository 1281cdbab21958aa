import { createContext, type ReactNode, useContext } from 'react';
import { View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { type RowToMove, useRowGesture } from './useRowGesture';

/** The row that a grip in it moves. */
export const MovedRow = createContext<RowToMove | null>(null);

/**
 * Whether the rows can be lifted. A context, not a prop: it changes whenever the user begins to
 * write, and then only the grips re-render.
 */
export const CanLift = createContext(false);

/** Where a finger takes hold of a row. Outside of a list it does nothing. */
export function DragGrip({ children }: { children: ReactNode }) {
  const row = useContext(MovedRow);
  return row ? <Grip row={row}>{children}</Grip> : children;
}

function Grip({ row, children }: { row: RowToMove; children: ReactNode }) {
  const gesture = useRowGesture(row, useContext(CanLift));
  return (
    <GestureDetector gesture={gesture}>
      <View collapsable={false}>{children}</View>
    </GestureDetector>
  );
}
