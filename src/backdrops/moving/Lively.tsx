import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useWatchNear } from '@/ui/scroll/nearScreen';
import { RunWhileWatched } from './RunWhileWatched';
import { createRunStore, RunContext } from './runs';

type LivelyProps = { style?: StyleProp<ViewStyle>; children: ReactNode };

/** Games and cards have colours of their own: the focus ring in them must show without the theme's. */
const OWN_COLOURS = { dataSet: { ownColours: '' } };

/**
 * A view in a column whose endless animations ask `useRuns`, and so run only while it is on the screen. Only
 * they re-render when it scrolls in or out.
 */
export function Lively({ style, children }: LivelyProps) {
  const [runs] = useState(createRunStore);
  const [watched] = useState(createRunStore);
  const [view, watch] = useWatchNear(0);
  useEffect(() => {
    let leave: (() => void) | null = null;
    const stop = () => {
      leave?.();
      leave = null;
      runs.setState({ runs: false });
    };
    // Measure the view's place only while the user doesn't scroll: otherwise it would cost every frame.
    const follow = ({ runs: isWatched } = watched.getState()) => {
      if (isWatched === (leave !== null)) return;
      if (!isWatched) return stop();
      // A phone may answer after `stop`, so ask the store again.
      leave = watch((isSeen) => runs.setState({ runs: isSeen && watched.getState().runs }));
    };
    follow();
    const forget = watched.subscribe((state) => follow(state));
    return () => {
      forget();
      stop();
    };
  }, [runs, watched, watch]);
  return (
    <View ref={view} {...OWN_COLOURS} style={style}>
      <RunWhileWatched store={watched} />
      <RunContext value={runs}>{children}</RunContext>
    </View>
  );
}
