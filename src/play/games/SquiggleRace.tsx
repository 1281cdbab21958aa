import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, {
  css,
  Easing,
  makeMutable,
  ReduceMotion,
  type SharedValue,
  useAnimatedStyle,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Circle } from 'react-native-svg';
import { useRuns } from '@/backdrops/moving/runs';
import type { Millis } from '@/model/records';
import { announce } from '@/platform/announce';
import { after } from '@/platform/clock';
import { PenStroke } from '@/theme/marks/PenStroke';
import { impactAsync, notificationAsync } from '@/ui/haptics';
import { Bouncy } from '@/ui/motion/Bouncy';
import { Card } from '../cards/Card';
import { CardText } from '../cards/CardText';
import type { CardSkin } from '../cards/cardSkin';
import { setOff } from '../effects/effects';

const SKIN: CardSkin = {
  bg: '#E8F5E9',
  border: '#15803D',
  title: '#166534',
  dim: '#4D7C5A',
  ink: '#14301D',
};

const RACERS = [
  { name: 'Blue', ink: '#2563EB' },
  { name: 'Pink', ink: '#EC4899' },
  { name: 'Gold', ink: '#D97706' },
] as const;
type Racer = (typeof RACERS)[number];

type Race = {
  readonly picked: Racer | null;
  /** Null until all racers have finished. */
  readonly winner: Racer | null;
};

/** A race of three squiggles, of which the user picks one. */
export function SquiggleRace() {
  const [{ picked, winner }, setRace] = useState<Race>({ picked: null, winner: null });
  const [places] = useState(() => RACERS.map(() => makeMutable(0)));
  const [width, setWidth] = useState(0);
  const isRacing = picked !== null && winner === null;
  /** Whether a race is on. A ref, because two fingers may pick two racers before the next render. */
  const areOff = useRef(false);
  // The card is gone while the user writes. Then nobody waits for the winner.
  const forgetWinner = useRef(() => {});
  useEffect(() => () => forgetWinner.current(), []);

  const cheerFor = (racer: Racer) => {
    if (areOff.current) return;
    areOff.current = true;
    void impactAsync('medium');
    setRace({ picked: racer, winner: null });
    const { first, longest } = run(places);
    // A timer, not a callback of the animations: it also fires if the user scrolls away.
    forgetWinner.current = after(longest + 100, () => {
      areOff.current = false;
      setRace({ picked: racer, winner: first });
      announce(lineFor(racer, first));
      if (racer !== first) return void impactAsync('heavy');
      void notificationAsync('success');
      setOff('confetti');
    });
  };

  const state = winner ? `${winner.name} wins!` : isRacing ? 'And they’re off!' : 'Pick one';
  return (
    <Card title="🏁 SQUIGGLE RACE" right={state} skin={SKIN} radius={18}>
      <View style={styles.lanes} onLayout={({ nativeEvent: { layout } }) => setWidth(layout.width)}>
        {RACERS.map((racer, index) => (
          <Lane
            key={racer.name}
            racer={racer}
            x={places[index] as SharedValue<number>}
            width={width}
            picked={racer === picked}
            won={racer === winner}
            running={isRacing}
            onPick={() => cheerFor(racer)}
          />
        ))}
      </View>
      <CardText skin={SKIN} style={styles.line}>
        {picked && winner ? lineFor(picked, winner) : 'Tap a squiggle to cheer it on.'}
      </CardText>
    </Card>
  );
}

const lineFor = (picked: Racer, { name }: Racer) =>
  picked.name === name ? `${name} did it! You called it 🎉` : `${name} won. Rematch?`;

/** Starts the race, with a random duration and easing for each racer. */
function run(places: readonly SharedValue<number>[]): { first: Racer; longest: Millis } {
  const durations = RACERS.map(() => 2200 + 1600 * Math.random());
  places.forEach((place, index) => {
    const easing = Easing.bezier(0.3, 0.1 + 0.5 * Math.random(), 0.6, 1);
    place.set(0);
    // Also with reduced motion, as there would be no race without it.
    const reduceMotion = ReduceMotion.Never;
    place.set(withTiming(1, { duration: durations[index], easing, reduceMotion }));
  });
  const first = RACERS[durations.indexOf(Math.min(...durations))] ?? RACERS[0];
  return { first, longest: Math.max(...durations) };
}

type LaneProps = {
  racer: Racer;
  /** The racer's progress, from 0 to 1. */
  x: SharedValue<number>;
  width: number;
  picked: boolean;
  won: boolean;
  running: boolean;
  onPick: () => void;
};

function Lane({ racer, x, width, picked, won, running, onPick }: LaneProps) {
  const runs = useRuns();
  const way = Math.max(0, width - 52);
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: way * x.get() }] }), [way]);
  return (
    <Bouncy
      role="button"
      aria-label={`Cheer for ${racer.name}`}
      aria-pressed={picked}
      scaleTo={0.98}
      style={[styles.lane, picked && styles.picked]}
      onPress={onPick}
    >
      <View style={styles.finish} />
      {won && (
        <Text allowFontScaling={false} style={styles.cup}>
          🏆
        </Text>
      )}
      <Animated.View style={moved}>
        <Animated.View style={[styles.racer, running && runs && animations.wriggling]}>
          <Svg width={48} height={22} aria-hidden>
            <PenStroke
              d="M4 13C8 5 13 5 17 11S26 17 30 11S39 5 43 11"
              stroke={racer.ink}
              strokeWidth={6}
            />
            <Circle cx={40} cy={7.4} r={2.6} fill="#FFFFFF" />
            <Circle cx={40.8} cy={7.4} r={1.3} fill="#14213D" />
          </Svg>
        </Animated.View>
      </Animated.View>
    </Bouncy>
  );
}

const WRIGGLE = css.keyframes({
  from: { transform: [{ scaleX: 1 }, { rotate: '-3deg' }] },
  to: { transform: [{ scaleX: 0.86 }, { rotate: '3deg' }] },
});

const animations = css.create({
  wriggling: {
    animationName: WRIGGLE,
    animationDuration: 170,
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
  },
});

const styles = StyleSheet.create({
  lanes: { gap: 6 },
  lane: {
    height: 34,
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: 'rgba(21,128,61,0.06)',
  },
  picked: { backgroundColor: 'rgba(21,128,61,0.2)' },
  finish: {
    position: 'absolute',
    right: 6,
    top: 4,
    bottom: 4,
    width: 2,
    backgroundColor: '#15803D',
  },
  racer: { width: 48, height: 22 },
  cup: { position: 'absolute', left: 10, fontSize: 17, lineHeight: 22 },
  line: { marginTop: 10 },
});
