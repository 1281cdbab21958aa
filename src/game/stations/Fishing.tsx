import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { toolTier } from '@/model/game/gear';
import type { Quality } from '@/model/game/reward';
import { announce } from '@/platform/announce';
import { after, uptime } from '@/platform/clock';
import { impactAsync } from '@/ui/haptics';
import { Target } from '@/ui/Target';
import { Thing } from '../art/Thing';
import { GameText } from '../kit/GameText';
import type { GatherStationProps } from '../kit/station';
import { Drawing } from './Drawing';
import { useSway } from './motions';
import { FISH_BOX, FLOAT, FLOAT_BOX, POND, POND_BOX, TAIL, WARY_FISH } from './pondArt';

const REST_MS = 2000;
const BITE = 'Bite! Tap now';

type Phase =
  | { readonly name: 'wait' }
  | { readonly name: 'bite'; readonly since: number }
  | { readonly name: 'reel'; readonly quality: Quality };

const WAIT: Phase = { name: 'wait' };

/** Fishing: the user must tap when the float dips. The sooner, the better. */
export function Fishing({ game, res, paused, onDone }: GatherStationProps) {
  const biteMs = 900 + 150 * toolTier(game, 'fishing');
  const [phase, setPhase] = useState(WAIT);
  // A fish that bit when the station was paused is gone, because the user couldn't tap.
  if (paused && phase.name === 'bite') setPhase(WAIT);
  const bob = useSway(900, paused);
  const dip = useSharedValue(0);

  const reelIn = (quality: Quality, hint?: string) => {
    setPhase({ name: 'reel', quality });
    onDone(quality, hint);
  };
  const next = useEffectEvent(() => {
    if (phase.name === 'reel') return setPhase(WAIT);
    if (phase.name === 'bite') return reelIn('miss', 'It got away. Too slow!');
    void impactAsync('light');
    announce(BITE);
    setPhase({ name: 'bite', since: uptime() });
  });
  useEffect(() => {
    if (paused) return;
    const lasts = { wait: 1400 + 3600 * Math.random(), bite: biteMs, reel: REST_MS };
    return after(lasts[phase.name], () => next());
  }, [phase, paused, biteMs]);

  useEffect(() => {
    if (phase.name === 'wait') dip.set(withTiming(0, { duration: 200 }));
    if (phase.name === 'bite') {
      const tug = withRepeat(withTiming(0.7, { duration: 120 }), -1, true);
      dip.set(withSequence(withTiming(1, { duration: 120 }), tug));
    }
    if (phase.name === 'reel') {
      dip.set(withTiming(-4, { duration: 450, easing: Easing.out(Easing.quad) }));
    }
  }, [phase, dip]);

  const tap = () => {
    if (phase.name === 'wait') reelIn('miss', 'Too soon! You scared it off');
    if (phase.name === 'bite') {
      reelIn(uptime() - phase.since < 0.4 * biteMs ? 'perfect' : 'good');
    }
  };

  const floating = useAnimatedStyle(() => ({
    transform: [{ translateY: -3 * bob.get() + 12 * dip.get() }],
  }));
  const hasBitten = phase.name === 'bite';
  const isCaught = phase.name === 'reel' && phase.quality !== 'miss';

  return (
    <Target
      isUrgent={hasBitten}
      aria-label={
        {
          wait: `Float on the water, fishing for ${res.name.toLowerCase()}. Wait for a bite`,
          bite: BITE,
          reel: 'Reeling in',
        }[phase.name]
      }
      style={styles.station}
      onTap={tap}
    >
      <View style={styles.pond}>
        <Drawing of={POND} box={POND_BOX} width={190} />
      </View>
      {phase.name !== 'reel' && (
        <View style={styles.fish}>
          <Drawing of={hasBitten ? TAIL : WARY_FISH} box={FISH_BOX} width={44} />
        </View>
      )}
      <Animated.View style={[styles.float, floating]}>
        {hasBitten && <GameText style={styles.alarm}>❗</GameText>}
        <Drawing of={FLOAT} box={FLOAT_BOX} width={26} />
        {isCaught && (
          <View style={styles.caught}>
            <Thing id={res.id} size={40} />
          </View>
        )}
      </Animated.View>
    </Target>
  );
}

const styles = StyleSheet.create({
  station: { flex: 1, alignItems: 'center', justifyContent: 'flex-end' },
  pond: { marginBottom: 6 },
  fish: { position: 'absolute', bottom: 34, left: '58%' },
  float: { position: 'absolute', bottom: 30, left: '32%', alignItems: 'center' },
  alarm: { position: 'absolute', bottom: 56, fontSize: 30, lineHeight: 38 },
  caught: { position: 'absolute', top: 38 },
});
