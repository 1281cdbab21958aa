import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useTellNear } from '@/ui/nearScreen';
import { createRunStore, RunContext } from './runs';
import { useSomebodyLooksOn } from './useSomebodyLooksOn';

type LivelyProps = { style?: StyleProp<ViewStyle>; children: ReactNode };

/**
 * A view in a column. What moves in it without end asks `useRuns`, and so does it only while it is seen.
 * Nothing else is drawn anew when it scrolls by.
 */
export function Lively({ style, children }: LivelyProps) {
  const [runs] = useState(createRunStore);
  const [looked] = useState(createRunStore);
  const isSeen = useRef(false);
  const follow = useCallback(
    () => runs.setState({ runs: isSeen.current && looked.getState().runs }),
    [runs, looked],
  );
  useSomebodyLooksOn(looked);
  useEffect(() => looked.subscribe(follow), [looked, follow]);
  const see = useCallback(
    (near: boolean) => {
      isSeen.current = near;
      follow();
    },
    [follow],
  );
  return (
    <View ref={useTellNear(see, 0)} style={style}>
      <RunContext value={runs}>{children}</RunContext>
    </View>
  );
}
