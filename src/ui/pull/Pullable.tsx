import {
  GestureDetector,
  useManualGesture,
  useNativeGesture,
  useSimultaneousGestures,
} from 'react-native-gesture-handler';
import { useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { tellOf } from '@/state/happenings';
import type { PullableProps } from './pullableProps';
import { pullDistance } from './pullDistance';

const tellPulled = (distance: number) => tellOf('pulled', distance);
const tellLetGo = (distance: number) => tellOf('letGo', distance);

/**
 * Emits `pulled` and `letGo` when the user pulls a list beyond its top. The list itself doesn't move. This only
 * observes touches, so scrolling, swiping and lifting rows never wait for it.
 */
export function Pullable({ offset, children }: PullableProps) {
  /** Where the touch began, if the list was at its top. */
  const from = useSharedValue<number | null>(null);
  const distance = useSharedValue(0);

  const begin = (y: number) => {
    if (offset.current <= 0) from.set(y);
  };
  const move = (to: number) => {
    'worklet';
    if (to === distance.get()) return;
    distance.set(to);
    scheduleOnRN(tellPulled, to);
  };
  const end = () => {
    'worklet';
    from.set(null);
    if (distance.get() > 0) scheduleOnRN(tellLetGo, distance.get());
    distance.set(0);
  };

  const watch = useManualGesture({
    onTouchesDown: ({ allTouches: [finger], numberOfTouches }) => {
      'worklet';
      from.set(null);
      if (finger && numberOfTouches === 1) scheduleOnRN(begin, finger.absoluteY);
    },
    onTouchesMove: ({ allTouches: [finger] }) => {
      'worklet';
      const start = from.get();
      if (finger && start !== null) move(pullDistance(finger.absoluteY - start));
    },
    onTouchesUp: end,
    onTouchesCancel: end,
    onFinalize: end,
  });
  const gesture = useSimultaneousGestures(useNativeGesture(), watch);
  return <GestureDetector gesture={gesture}>{children}</GestureDetector>;
}
