import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import type { GemId } from '@/model/play/gems';
import type { Millis } from '@/model/records';
import { GEM_COLOURS } from '@/theme/catalogue/gemColours';
import { GOLD } from '@/theme/catalogue/gemTiers';
import { sparkle } from '@/theme/marks/markShapes';
import { gemSignature } from '@/ui/haptics';
import { type Keyframes, makeKeyframes } from '@/ui/motion/keyframes';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { OVERLAY } from '@/ui/overlay';
import { Flying } from '../effects/Flying';
import { slowed } from '../effects/slowed';
import { GEM_HAPTICS } from './gemHaptics';

const BURST_MS: Millis = 650;
const SPARKS = 8;

/** A flash, eight sparks and the gem's haptics for a checkbox that was just ticked. */
export function TickBurst({ gem, size }: { gem: GemId; size: number }) {
  const reduced = useReducedMotion();
  useEffect(() => gemSignature(GEM_HAPTICS[gem]), [gem]);
  if (reduced) return null;
  const { facet = GOLD, sparkle: light = GOLD } = GEM_COLOURS[gem] ?? {};
  return (
    <View style={styles.over} aria-hidden>
      <Flying
        keyframes={FLASH}
        duration={BURST_MS}
        style={{ ...styles.piece, width: size, height: size, borderRadius: size / 2 }}
      />
      {sparkFlights(gem, size).map((flight, spark) => {
        const width = spark % 2 === 0 ? 16 : 10;
        return (
          <Flying
            // biome-ignore lint/suspicious/noArrayIndexKey: a spark is nothing but its place.
            key={spark}
            keyframes={flight}
            duration={BURST_MS}
            style={styles.spark}
          >
            <Svg width={width} height={width} viewBox="0 0 20 20">
              <Path d={STAR} fill={[GOLD, facet, light][spark % 3]} />
            </Svg>
          </Flying>
        );
      })}
    </View>
  );
}

const STAR = sparkle([10, 10], 9.5);

const FLASH = makeKeyframes(16, (progress) => {
  const t = slowed(progress);
  return { opacity: Math.max(0, t < 0.15 ? t / 0.15 : 1 - (t - 0.15) / 0.35) };
});

/** How far each gem's sparks are turned, as a fraction of the angle between two sparks. */
const TURNS: Readonly<Record<GemId, number>> = {
  sapphire: 0,
  emerald: 1 / 2,
  ruby: 1 / 4,
  obsidian: 1 / 6,
  opal: 1 / 8,
  royalhotdog: 3 / 8,
  wiggleton: 1 / 10,
};

const cachedFlights = new Map<string, readonly Keyframes[]>();

/** The keyframes of each spark, cached by gem and size. */
function sparkFlights(gem: GemId, size: number): readonly Keyframes[] {
  const key = `${gem} ${size}`;
  const known = cachedFlights.get(key);
  if (known) return known;
  const made = Array.from({ length: SPARKS }, (_, spark) => {
    const angle = ((spark + TURNS[gem]) / SPARKS) * 2 * Math.PI;
    const reach = 1.05 * size * (spark % 2 === 0 ? 1 : 0.7);
    return makeKeyframes(16, (progress) => {
      const t = slowed(progress);
      return {
        opacity: Math.min(1, (1 - t) / 0.3),
        x: Math.cos(angle) * reach * t,
        y: Math.sin(angle) * reach * t,
        scale: 0.3 + 0.9 * (1 - Math.abs(0.5 - t)),
        degrees: 90 * t,
      };
    });
  });
  cachedFlights.set(key, made);
  return made;
}

const styles = StyleSheet.create({
  over: OVERLAY,
  piece: { position: 'absolute', backgroundColor: '#FFFFFF' },
  spark: { position: 'absolute' },
});
