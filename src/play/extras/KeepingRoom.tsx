import { type ReactNode, startTransition, useEffect, useState } from 'react';
import { View } from 'react-native';
import { useWatchNear } from '@/ui/scroll/nearScreen';

/**
 * Renders the card and game below Today's notes once the user scrolls near them. They are removed while the user writes
 * or moves a note, but their height stays. Without it, a note at the end of the list would jump away when it is tapped.
 */
export function KeepingRoom({ hidden, children }: { hidden: boolean; children: ReactNode }) {
  const [wasNear, setWasNear] = useState(false);
  const [view, watch] = useWatchNear();
  useEffect(() => {
    // In a transition, so that users who open Today to write needn't wait for it.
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
