import { useEffect, useState } from 'react';
import { View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { MINI_SQUIGGLE, MiniSquiggle } from '@/brand/MiniSquiggle';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { bounce } from '@/ui/motion/motion';
import { SOFT_BOUNCE } from '@/ui/motion/motionCurves';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

/** How far along the guide is: the squiggle hops from one end of a line to the other. */
export function Progress({ index, total }: { index: number; total: number }) {
  const styles = themed(useTheme());
  const reduced = useReducedMotion();
  const [width, setWidth] = useState(0);
  const place = useSharedValue(0);
  const end = Math.max(0, width - MINI_SQUIGGLE.width);
  const target = total > 1 ? (index / (total - 1)) * end : 0;
  useEffect(() => {
    place.set(reduced ? target : bounce(target, SOFT_BOUNCE));
  }, [place, reduced, target]);
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: place.get() }] }));
  return (
    <View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={styles.room}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <Animated.View style={[styles.rider, moved]}>
        <MiniSquiggle />
      </Animated.View>
      <View style={styles.track} />
    </View>
  );
}

const themed = makeStyles(({ colors }) => ({
  room: { marginHorizontal: 20, paddingTop: 4 },
  rider: { alignSelf: 'flex-start', marginBottom: 3 },
  track: { height: 2, borderRadius: 1, backgroundColor: colors.divider },
}));
