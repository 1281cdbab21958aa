import { type ReactNode, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useNearScreen } from '@/ui/nearScreen';
import { createRunStore, RunContext } from './runs';
import { useSomebodyLooksOn } from './useSomebodyLooksOn';

type LivelyProps = { style?: StyleProp<ViewStyle>; children: ReactNode };

/** A view in a column. What moves in it without end asks `useRuns`, and so does it only while it is seen. */
export function Lively({ style, children }: LivelyProps) {
  const [view, isSeen] = useNearScreen(0);
  const [runs] = useState(createRunStore);
  useSomebodyLooksOn(runs, isSeen);
  return (
    <View ref={view} style={style}>
      <RunContext value={runs}>{children}</RunContext>
    </View>
  );
}
