import { memo, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import type { Colour } from '@/theme/colour';
import { useTheme } from '@/theme/useTheme';
import { makeKeyframes } from '@/ui/motion/keyframes';
import { useEffects } from './effects';
import { Flying } from './Flying';
import { Show } from './Show';
import { slowed } from './slowed';

const BURST_MS: Millis = 1100;
/** The time from one burst to the next. */
const APART_MS: Millis = 260;
const BURSTS = 3;
const SPARKS = 18;

/** Three bursts of sparks. */
export function Fireworks() {
  const count = useEffects(({ fireworks }) => fireworks);
  return (
    <Show name="fireworks" count={count} duration={(BURSTS - 1) * APART_MS + BURST_MS}>
      <Bursts />
    </Show>
  );
}

/** Renders each burst when it is due, because a slow phone can't render all of them in one frame. */
function Bursts() {
  const { width, height } = useWindowDimensions();
  const { accent } = useTheme().colors;
  const [places] = useState(() =>
    Array.from({ length: BURSTS }, () => ({
      left: width * (0.2 + 0.6 * Math.random()),
      top: height * (0.18 + 0.4 * Math.random()),
    })),
  );
  const [due, setDue] = useState(1);
  useEffect(() => (due < BURSTS ? after(APART_MS, () => setDue(due + 1)) : undefined), [due]);
  return places.slice(0, due).map((place) => <Burst key={place.left} {...place} accent={accent} />);
}

type BurstProps = { left: number; top: number; accent: Colour };

const Burst = memo(function Burst({ accent, ...middle }: BurstProps) {
  const tails = [accent, '#F472B6', '#FACC15', '#34D399', '#F97316', '#A78BFA'].map(
    (colour) => `linear-gradient(90deg, ${colour}00, ${colour}8C 55%, ${colour} 88%)`,
  );
  return (
    <View style={[styles.burst, middle]}>
      <Flying keyframes={FLASH} duration={BURST_MS} style={styles.flash} />
      {FLIGHTS.map((flight, spark) => (
        <Flying
          // biome-ignore lint/suspicious/noArrayIndexKey: a spark is nothing but its place.
          key={spark}
          keyframes={flight}
          duration={BURST_MS}
          style={{ ...styles.spark, backgroundImage: tails[spark % tails.length] }}
        />
      ))}
    </View>
  );
});

/** Keyframes of the sparks: from the middle in all directions, over three distances in turn, and falling a little. */
const FLIGHTS = Array.from({ length: SPARKS }, (_, spark) => {
  const angle = (spark / SPARKS) * 2 * Math.PI;
  const reach = 70 + 22 * (spark % 3);
  return makeKeyframes(8, (progress) => {
    const t = slowed(progress);
    return {
      opacity: 1 - progress ** 3,
      x: Math.cos(angle) * reach * t,
      y: Math.sin(angle) * reach * t + 40 * t ** 2,
      // Small at first, so that the tail doesn't reach beyond the middle.
      scale: Math.min(1, 0.1 + 1.6 * t) * (1 - 0.5 * t),
      degrees: (angle * 180) / Math.PI,
    };
  });
});

const FLASH = makeKeyframes(6, (progress) => ({
  opacity: Math.max(0, 0.9 - 4 * progress),
  scale: 0.2 + slowed(progress),
}));

const styles = StyleSheet.create({
  burst: { position: 'absolute' },
  // A head of 7 points, with a long tail towards the middle.
  spark: {
    position: 'absolute',
    width: 56,
    height: 7,
    marginLeft: -52.5,
    marginTop: -3.5,
    borderRadius: 3.5,
    transformOrigin: '94% 50%',
  },
  flash: {
    position: 'absolute',
    width: 64,
    height: 64,
    marginLeft: -32,
    marginTop: -32,
    borderRadius: 32,
    backgroundImage: 'radial-gradient(circle closest-side, #FFFFFF, #FFF3B0 25%, #FFF3B000)',
  },
});
