import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { BRAND_ART } from '@/brand/art/brandArt';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { sparkle } from '@/theme/marks/markShapes';
import { makeKeyframes } from '@/ui/motion/keyframes';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { whileIdle } from '@/ui/motion/whileIdle';
import { Flying } from '../effects/Flying';

/** The time from one gleam to the next. */
const EVERY_MS: Millis = 5000;
/** The time until the light reaches the last letter. */
const WAY_MS: Millis = 900;
const LETTER_MS: Millis = 360;
const STAR_MS: Millis = 680;

const { capHeight, viewBox, letters } = BRAND_ART.wordmark;
const [, TOP, WIDTH, HEIGHT] = viewBox;

/** Light that runs over the golden name, letter by letter, and ends in a star. `size` is the name's font size. */
export function WordmarkGleam({ size }: { size: number }) {
  const reduced = useReducedMotion();
  const [gleams, gleam] = useState(false);
  useEffect(() => (reduced ? undefined : whileIdle(() => nowAndThen(gleam))), [reduced]);
  if (!gleams || reduced) return null;
  const unit = (size * 0.71) / capHeight;
  const frame = { width: WIDTH * unit, height: HEIGHT * unit };
  const star = 0.7 * frame.height;
  return (
    <View style={[styles.over, frame]} aria-hidden>
      {letters.map((letter, at) => (
        <Flying key={letter} keyframes={LIT[at] ?? []} duration={LIT_MS} style={styles.letter}>
          <Svg {...frame} viewBox={`0 ${TOP} ${WIDTH} ${HEIGHT}`}>
            <Path d={letter} fill="#FFFBE6" />
          </Svg>
        </Flying>
      ))}
      <Flying
        keyframes={TWINKLE}
        duration={STAR_MS}
        delay={WAY_MS}
        style={{ ...styles.letter, left: 0.92 * frame.width, top: -0.35 * star }}
      >
        <Svg width={star} height={star} viewBox="0 0 20 20">
          <Path d={sparkle([10, 10], 9)} fill="#FFFFFF" />
          <Path d={sparkle([10, 10], 5)} fill="#FFF3B0" />
        </Svg>
      </Flying>
    </View>
  );
}

/** Turns the gleam on and off. In between nothing is rendered, and only a timer runs. */
function nowAndThen(gleam: (on: boolean) => void): () => void {
  let cancel = () => {};
  const rest = () => {
    gleam(false);
    cancel = after(EVERY_MS - WAY_MS - STAR_MS, shine);
  };
  const shine = () => {
    gleam(true);
    cancel = after(WAY_MS + STAR_MS, rest);
  };
  rest();
  return () => {
    cancel();
    gleam(false);
  };
}

const swell = (progress: number) => Math.sin(Math.PI * progress);
/** All letters animate for the whole time, with pauses in their keyframes: see `timedKeyframes`. */
const LIT_MS: Millis = WAY_MS + LETTER_MS;
const LIT = letters.map((_, at) => {
  const from = (at * WAY_MS) / letters.length;
  return makeKeyframes(28, (progress) => {
    const lit = (progress * LIT_MS - from) / LETTER_MS;
    return { opacity: lit > 0 && lit < 1 ? 0.9 * swell(lit) : 0 };
  });
});
const TWINKLE = makeKeyframes(14, (progress) => ({
  opacity: swell(progress),
  scale: 0.6 + 0.6 * swell(progress),
  degrees: 45 * progress,
}));

const styles = StyleSheet.create({
  over: { position: 'absolute', left: 0, bottom: 0, pointerEvents: 'none' },
  letter: { position: 'absolute', left: 0, top: 0 },
});
