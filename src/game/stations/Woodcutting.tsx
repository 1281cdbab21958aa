import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { toolTier } from '@/model/game/gear';
import { howMany } from '@/model/text/howMany';
import { after } from '@/platform/clock';
import { impactAsync } from '@/ui/haptics';
import { bounce } from '@/ui/motion/motion';
import { Target } from '@/ui/Target';
import { ThisWay } from '../art/ThisWay';
import type { GatherStationProps } from '../kit/station';
import { Drawing } from './Drawing';
import { jolt, useSway } from './motions';
import { TREE_BOX, treeOf } from './treeArt';

const NONE = { points: 0, clean: 0 };

/** Woodcutting: a tree sways. Hits while it is upright fell it sooner and give more wood. */
export function Woodcutting({
  game,
  res,
  tier,
  paused,
  onMsg,
  onStrike,
  onDone,
}: GatherStationProps) {
  const tool = toolTier(game, 'woodcutting');
  const needed = 3 + tier;
  const straight = 0.12 + 0.02 * tool;
  const [chops, setChops] = useState(NONE);
  const [isDown, setDown] = useState(false);
  const sway = useSway(1300 - 80 * tool, paused);
  const shake = useSharedValue(0);
  const fall = useSharedValue(0);
  const grow = useSharedValue(1);

  useEffect(() => {
    if (!isDown) return;
    fall.set(withTiming(1, { duration: 650, easing: Easing.in(Easing.quad) }));
    const stopGrowing = after(1200, () => {
      setChops(NONE);
      fall.set(0);
      grow.set(0);
      grow.set(bounce(1));
    });
    const stopResting = after(2000, () => setDown(false));
    return () => {
      stopGrowing();
      stopResting();
    };
  }, [isDown, fall, grow]);

  const chop = () => {
    if (isDown) return;
    const isClean = Math.abs(sway.get() - 0.5) < straight;
    const points = chops.points + (isClean ? 2 : 1);
    const clean = chops.clean + Number(isClean);
    jolt(shake);
    onStrike();
    void impactAsync(isClean ? 'heavy' : 'light');
    onMsg(isClean ? 'Thwack! Clean chop' : 'Chop');
    setChops({ points, clean });
    if (points < needed) return;
    setDown(true);
    onDone(clean * 2 >= needed ? 'perfect' : 'good');
  };

  const standing = useAnimatedStyle(() => {
    const lean = (sway.get() - 0.5) * 16 * (1 - fall.get());
    return {
      opacity: 1 - 0.7 * fall.get(),
      transform: [
        { rotate: `${lean + 3 * shake.get() + 82 * fall.get()}deg` },
        { scale: grow.get() },
      ],
    };
  });
  const shining = useAnimatedStyle(
    () => ({ opacity: !isDown && Math.abs(sway.get() - 0.5) < straight ? 1 : 0 }),
    [isDown, straight],
  );

  const left = Math.max(0, needed - chops.points);
  return (
    <Target
      isUrgent
      aria-label={
        isDown ? 'A new tree is growing' : `${res.name} tree, ${howMany(left, 'chop')} left`
      }
      style={styles.station}
      onTap={chop}
    >
      <Animated.View style={[styles.light, shining]}>
        <View style={styles.glow} />
      </Animated.View>
      <Animated.View style={[styles.tree, standing]}>
        <Drawing of={treeOf(tier, chops.points, needed)} box={TREE_BOX} width={138} />
      </Animated.View>
      {game.actions === 0 && chops.points === 0 && (
        <View style={styles.first}>
          <ThisWay left={0} top={44} />
        </View>
      )}
    </Target>
  );
}

const styles = StyleSheet.create({
  station: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 8 },
  tree: { transformOrigin: '50% 98%' },
  first: { position: 'absolute', top: 0, left: '50%' },
  light: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'flex-end' },
  glow: {
    width: 90,
    height: 90,
    marginBottom: 76,
    borderRadius: 45,
    backgroundColor: '#FFD84D66',
    boxShadow: '0 0 26px 26px #FFD84D66',
  },
});
