import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import {
  type Bar,
  type Bout,
  boutOver,
  boutStep,
  type FightSpec,
  fightSpec,
  layBar,
  PERFECT,
  SPIKE_W,
  startBout,
  strikeAt,
} from '@/model/game/bout';
import { toolTier } from '@/model/game/gear';
import { levelOf } from '@/model/game/levels';
import { howMany } from '@/model/text/howMany';
import { after } from '@/platform/clock';
import { impactAsync, notificationAsync } from '@/ui/haptics';
import { Target } from '@/ui/Target';
import { GameText } from '../kit/GameText';
import { BEVEL, SKIN, ui } from '../kit/skin';
import type { CombatProps } from '../kit/station';
import { Drawing } from './Drawing';
import { FOE_BOX, foeArt } from './foeArt';
import { jolt } from './motions';
import { TimingBar } from './TimingBar';
import { useBusy } from './useBusy';
import { useMarker } from './useMarker';

type Result = Parameters<typeof boutStep>[1];
type Round = { readonly spec: FightSpec; readonly bout: Bout; readonly bar: Bar };

/** A fight: the user must stop a marker in the golden zone before the foe loses its patience. */
export function Combat({ game, foe, paused, onBusy, onEnd, onStrike, onMsg }: CombatProps) {
  const [round, setRound] = useState<Round | null>(null);
  const { place, restart } = useMarker(round && !paused ? round.bout.periodMs : null);
  const shake = useSharedValue(0);
  const hurt = useSharedValue(0);
  const name = foe.name.toLowerCase();
  useBusy(round !== null, onBusy);

  const specNow = () => fightSpec(levelOf(game.xp.combat), foe, toolTier(game, 'combat'));
  const begin = () => {
    const spec = specNow();
    restart();
    setRound({ spec, bout: startBout(spec), bar: layBar(spec, Math.random) });
    onMsg(`${foe.emoji} ${foe.name}! Tap when the marker’s in the gold`);
    void impactAsync('rigid');
  };

  const apply = ({ spec, bar, ...before }: Round, result: Result) => {
    const { bout, damage } = boutStep(before.bout, result, spec);
    if (damage > 0) {
      jolt(shake);
      onStrike();
      void impactAsync(result === 'perfect' ? 'heavy' : 'medium');
    } else {
      hurt.set(withSequence(withTiming(1, { duration: 60 }), withTiming(0, { duration: 260 })));
      void notificationAsync('error');
    }
    onMsg(wordsFor(result, bout.combo, name));
    if (boutOver(bout)) {
      setRound(null);
      return onEnd(bout);
    }
    const moves = damage > 0 && spec.jumps;
    setRound({ spec, bout, bar: moves ? layBar(spec, Math.random, bar.centre) : bar });
  };

  const losePatience = useEffectEvent(() => {
    if (round) apply(round, 'timeout');
  });
  useEffect(() => {
    if (!round || paused) return;
    const { bout, spec } = round;
    const patience = Math.round((spec.patienceMs * bout.periodMs) / spec.periodMs);
    return after(patience, () => losePatience());
  }, [round, paused]);

  const shaking = useAnimatedStyle(() => ({
    transform: [{ translateX: 6 * shake.get() }, { rotate: `${8 * shake.get()}deg` }],
  }));
  const flashing = useAnimatedStyle(() => ({ opacity: 0.45 * hurt.get() }));

  const spec = round?.spec ?? specNow();
  const { hp, hearts, combo } = round?.bout ?? startBout(spec);
  const left = `${hp} health left, ${howMany(hearts, 'heart')}`;
  return (
    <Target
      isUrgent={round !== null}
      aria-label={
        round ? `${foe.name}, ${left}. Tap when the marker is in the gold` : `Fight the ${foe.name}`
      }
      style={styles.station}
      onTap={() => (round ? apply(round, strikeAt(place.get(), round.bar)) : begin())}
    >
      <Animated.View style={[styles.hurt, flashing]} />
      <View style={styles.top}>
        {round ? (
          <TimingBar width="92%" zones={zonesOf(round.bar)} place={place} />
        ) : (
          <View style={styles.button}>
            <GameText style={[ui.strong, styles.fight]}>{`⚔️ Fight · ${foe.hp} HP`}</GameText>
          </View>
        )}
      </View>
      {combo >= 2 && <GameText style={[ui.strong, styles.combo]}>{`COMBO ×${combo}`}</GameText>}
      <Animated.View style={shaking}>
        <Drawing of={foeArt(foe)} box={FOE_BOX} width={140} />
      </Animated.View>
      <View style={styles.health}>
        <View style={[styles.left, { width: `${Math.round((100 * hp) / foe.hp)}%` }]} />
      </View>
      <View style={styles.hearts}>
        {Array.from({ length: spec.hearts }, (_, heart) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: all hearts are the same
          <GameText key={heart} style={[styles.heart, heart >= hearts && { opacity: 0.25 }]}>
            ❤️
          </GameText>
        ))}
      </View>
    </Target>
  );
}

const zonesOf = ({ centre, zone, spikes }: Bar) => [
  { middle: centre, size: zone, colour: '#C9962B' },
  { middle: centre, size: zone * PERFECT, colour: '#FFE27A' },
  ...spikes.map((middle) => ({ middle, size: SPIKE_W, colour: '#DC2626' })),
];

const COMBO = 5;

function wordsFor(result: Result, combo: number, foe: string): string {
  switch (result) {
    case 'perfect':
      return combo >= COMBO ? `PERFECT! Combo ×${combo} 🔥` : 'Perfect strike!';
    case 'hit':
      return combo >= COMBO ? `Combo ×${combo}!` : 'Hit!';
    case 'spike':
      return 'Ouch! That was a spike';
    case 'timeout':
      return `Too slow. The ${foe} got a hit in`;
    case 'miss':
      return 'Missed! It hits back';
  }
}

const styles = StyleSheet.create({
  station: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', paddingBottom: 6 },
  hurt: {
    ...StyleSheet.absoluteFill,
    borderRadius: 10,
    backgroundColor: '#DC2626',
    pointerEvents: 'none',
  },
  top: { position: 'absolute', top: 10, left: 0, right: 0, alignItems: 'center' },
  button: {
    paddingHorizontal: 14,
    paddingVertical: 5,
    borderRadius: 8,
    backgroundColor: SKIN.button,
    ...BEVEL,
    borderTopColor: '#C99A4E',
    borderLeftColor: '#C99A4E',
  },
  fight: { fontSize: 13, lineHeight: 18 },
  combo: { position: 'absolute', top: 40, right: 8, color: '#FFB020' },
  health: {
    width: 120,
    height: 9,
    marginTop: 6,
    borderWidth: 1,
    borderColor: '#1C1712',
    borderRadius: 4,
    backgroundColor: '#5A1E14',
  },
  left: { height: 7, borderRadius: 3, backgroundColor: '#3FAE48' },
  heart: { color: '#EF4444' },
  hearts: { flexDirection: 'row', gap: 2, marginTop: 2 },
});
