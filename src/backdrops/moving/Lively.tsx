import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useWatchNear } from '@/ui/scroll/nearScreen';
import { createRunStore, RunContext } from './runs';
import { SomebodyLooksOn } from './SomebodyLooksOn';

type LivelyProps = { style?: StyleProp<ViewStyle>; children: ReactNode };

/**
 * A view in a column. What moves in it without end asks `useRuns`, and so does it only while it is seen.
 * Nothing else is drawn anew when it scrolls by.
 */
export function Lively({ style, children }: LivelyProps) {
  const [runs] = useState(createRunStore);
  const [looked] = useState(createRunStore);
  const [view, watch] = useWatchNear(0);
  useEffect(() => {
    let leave: (() => void) | null = null;
    const stop = () => {
      leave?.();
      leave = null;
      runs.setState({ runs: false });
    };
    // Where it is matters only then: looked for while somebody scrolls, it would cost each frame.
    const follow = ({ runs: isLookedOn } = looked.getState()) => {
      if (isLookedOn === (leave !== null)) return;
      if (!isLookedOn) return stop();
      // A phone may answer when it is too late.
      leave = watch((isSeen) => runs.setState({ runs: isSeen && looked.getState().runs }));
    };
    follow();
    const forget = looked.subscribe((state) => follow(state));
    return () => {
      forget();
      stop();
    };
  }, [runs, looked, watch]);
  return (
    <View ref={view} style={style}>
      <SomebodyLooksOn store={looked} />
      <RunContext value={runs}>{children}</RunContext>
    </View>
  );
}
