import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  css,
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { useRuns } from '@/backdrops/moving/runs';
import { PET_LINES, type PetMood, petMood } from '@/model/play/petMood';
import type { DayKey } from '@/model/records';
import { howMany } from '@/model/text/howMany';
import { daysBetween } from '@/model/time/dayKey';
import { useNotes } from '@/state/useNotes';
import { impactAsync } from '@/ui/haptics';
import { Bouncy } from '@/ui/motion/Bouncy';
import { bounce } from '@/ui/motion/motion';
import { useMinute } from '@/ui/time/useMinute';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { Card } from '../cards/Card';
import { CardText } from '../cards/CardText';
import type { CardSkin } from '../cards/cardSkin';
import { useTicks } from '../cards/useTicks';
import { keepWidgets } from '../extras/keepWidgets';
import { PetFace } from './PetFace';

const SKIN: CardSkin = {
  bg: '#FFF7E8',
  border: '#FF8A3D',
  title: '#E8590C',
  dim: '#9A6B45',
  ink: '#3B2412',
};

/** A pet whose mood depends on today's ticks, and on how long the user was away. */
export function SquigglePet() {
  const { doneToday } = useTicks();
  const { daysAway, forgive } = useDaysAway(useTodayKey());
  const mood = petMood(doneToday, daysAway, useMinute().getHours());
  const wiggle = useSharedValue(0);
  const pet = () => {
    void impactAsync('medium');
    const to = (angle: number, duration: number) => withTiming(angle, { duration });
    wiggle.set(withSequence(to(-12, 70), to(12, 90), bounce(0)));
    forgive();
  };
  const wiggling = useAnimatedStyle(() => ({ transform: [{ rotate: `${wiggle.get()}deg` }] }));
  const ticks = `${howMany(doneToday, 'tick')} today`;
  return (
    <Card title="🐣 SQUIGGLE PET" right={mood === 'asleep' ? 'zzz' : ticks} skin={SKIN} radius={28}>
      <Hop mood={mood}>
        <Animated.View style={wiggling}>
          <Bouncy
            role="button"
            aria-label={`Your squiggle pet is ${mood}. Tap to pet it`}
            style={styles.egg}
            onPress={pet}
          >
            <PetFace mood={mood} />
          </Bouncy>
        </Animated.View>
      </Hop>
      <CardText skin={SKIN} aria-live="polite" style={styles.line}>
        {PET_LINES[mood]}
      </CardText>
    </Card>
  );
}

/**
 * How many days the pet hadn't been shown. This visit is saved at once, but `daysAway` stays until the user pets it, so
 * that it has time to sulk.
 */
function useDaysAway(today: DayKey) {
  const [daysAway, setDaysAway] = useState(() => {
    const { petSeen } = useNotes.getState().settings.crazyWidgets;
    return petSeen === null ? 0 : Math.max(0, daysBetween(petSeen, today));
  });
  useEffect(() => {
    if (useNotes.getState().settings.crazyWidgets.petSeen !== today) {
      keepWidgets({ petSeen: today });
    }
  }, [today]);
  return { daysAway, forgive: () => setDaysAway(0) };
}

function Hop({ mood, children }: { mood: PetMood; children: ReactNode }) {
  const runs = useRuns();
  const isStill = !runs || mood === 'asleep' || mood === 'sulking';
  return (
    <View style={styles.ground}>
      <Animated.View
        style={[
          styles.hopper,
          !isStill && {
            animationName: HOP,
            animationDuration: mood === 'ecstatic' ? 220 : 480,
            animationTimingFunction: 'ease-out',
            animationDirection: 'alternate',
            animationIterationCount: 'infinite',
          },
        ]}
      >
        {children}
      </Animated.View>
    </View>
  );
}

const HOP = css.keyframes({
  from: { transform: [{ translateY: 0 }] },
  to: { transform: [{ translateY: -6 }] },
});

const styles = StyleSheet.create({
  ground: { alignItems: 'center', paddingTop: 8 },
  hopper: { alignItems: 'center' },
  egg: {
    width: 150,
    height: 120,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 3,
    borderRadius: 75,
    borderColor: '#FF8A3D',
    backgroundColor: '#FFE0C2',
  },
  line: { marginTop: 12, textAlign: 'center' },
});
