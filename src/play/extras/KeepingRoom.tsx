import { type ReactNode, startTransition, useEffect, useState } from 'react';
import { View } from 'react-native';
import { useWatchNear } from '@/ui/scroll/nearScreen';

/**
 * For what stands below Today's notes to play with. It comes when somebody is near it, and is gone while
 * they write or move a note, but for its room: without it, the note that was just tapped at the end of the
 * list would jump away.
 */
export function KeepingRoom({ hidden, children }: { hidden: boolean; children: ReactNode }) {
  const [wasNear, setWasNear] = useState(false);
  const [view, watch] = useWatchNear();
  useEffect(() => {
    // Whoever opens Today to write doesn't wait for it.
    if (!wasNear) return watch((isNear) => isNear && startTransition(() => setWasNear(true)));
  }, [wasNear, watch]);
  const [height, setHeight] = useState(0);
  const isShown = wasNear && !hidden;
  return (
    <View ref={view} style={!isShown && { height }}>
      {isShown && (
        <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>{children}</View>
      )}
    </View>
  );
}
