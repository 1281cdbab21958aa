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
import { after, uptime } from '@/platform/clock';
import { impactAsync, selectionAsync } from '@/ui/haptics';
import { Target } from '@/ui/Target';
import type { GatherStationProps } from '../kit/station';
import { Drawing } from './Drawing';
import { Glint } from './Glint';
import { jolt } from './motions';
import { ORES, ROCK_BOX, rockOf } from './rockArt';

const WIDTH = 190;
const HEIGHT = 152;
const QUICK_MS = 600;
const NONE = { count: 0, quick: 0 };

const movedGlint = (turn: number) => ({
  x: 0.18 + 0.64 * Math.random(),
  y: 0.22 + 0.56 * Math.random(),
  since: uptime(),
  turn,
});

/** Mining: the user must hit a glint on the rock before it moves. Quick hits give more ore. */
export function Mining({ game, res, tier, paused, onMsg, onStrike, onDone }: GatherStationProps) {
  const needed = 3 + tier;
  const stayMs = 1700 - 100 * toolTier(game, 'mining');
  const [hits, setHits] = useState(NONE);
  const [isBroken, setBroken] = useState(false);
  const [glint, setGlint] = useState(() => ({ x: 0.5, y: 0.5, since: uptime(), turn: 0 }));
  const shake = useSharedValue(0);
  const form = useSharedValue(1);

  useEffect(() => {
    if (paused) return;
    return after(stayMs, () => setGlint(movedGlint(glint.turn + 1)));
  }, [paused, stayMs, glint]);

  useEffect(() => {
    if (!isBroken) return;
    form.set(withTiming(0.15, { duration: 350, easing: Easing.in(Easing.quad) }));
    const stopForming = after(400, () => {
      setHits(NONE);
      form.set(withTiming(1, { duration: 1400, easing: Easing.out(Easing.cubic) }));
    });
    const stopResting = after(2000, () => setBroken(false));
    return () => {
      stopForming();
      stopResting();
    };
  }, [isBroken, form]);

  const hit = () => {
    if (isBroken) return;
    const isQuick = uptime() - glint.since < QUICK_MS;
    const count = hits.count + 1;
    const quick = hits.quick + Number(isQuick);
    jolt(shake, 40);
    onStrike();
    void impactAsync('heavy');
    onMsg(isQuick ? 'Ping! Right on the vein' : 'Clang');
    setGlint(movedGlint(glint.turn + 1));
    setHits({ count, quick });
    if (count < needed) return;
    setBroken(true);
    onDone(quick * 2 >= needed ? 'perfect' : 'good');
  };

  const clink = () => {
    if (isBroken) return;
    void selectionAsync();
    onMsg('Clink. Aim for the glint ✨');
  };

  const standing = useAnimatedStyle(() => ({
    opacity: 0.3 + 0.7 * form.get(),
    transform: [{ translateX: 3 * shake.get() }, { scale: 0.55 + 0.45 * form.get() }],
  }));

  return (
    <View style={styles.station}>
      <View style={styles.rock}>
        <Target
          isUrgent={false}
          aria-label={
            isBroken
              ? 'The rock is forming again'
              : `${res.name} rock, ${howMany(needed - hits.count, 'hit')} left. Tap the glint`
          }
          onTap={clink}
        >
          <Animated.View style={[styles.boulder, standing]}>
            <Drawing of={rockOf(tier, hits.count, needed)} box={ROCK_BOX} width={WIDTH} />
          </Animated.View>
        </Target>
        <Glint
          x={glint.x * WIDTH}
          y={glint.y * HEIGHT}
          colour={ORES[tier] ?? ORES[0]}
          turn={glint.turn}
          isGone={isBroken}
          onHit={hit}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  station: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 12 },
  rock: { width: WIDTH, height: HEIGHT },
  boulder: { transformOrigin: '50% 100%' },
});
