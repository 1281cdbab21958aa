import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { ClipPath, Defs, G, LinearGradient, Path, Stop } from 'react-native-svg';
import { PenStroke } from '@/theme/marks/PenStroke';
import { StillSvg } from '@/theme/marks/StillSvg';

export const ROCK = { width: 120, height: 100 } as const;

const OUTLINE =
  'M22 25C30 12 45 8 60 10C77 11 92 20 97 37C102 55 97 72 82 81C66 90 40 90 26 82C11 74 7 58 11 44C13 36 17 31 22 25Z';
const LIT = 'M25 30C33 17 48 13 63 15C55 22 46 23 39 31C32 39 24 44 15 50C15 41 19 35 25 30Z';
const SHADED = 'M94 46C98 62 92 73 79 78C63 86 42 86 28 78C44 80 58 77 70 69C82 62 90 55 94 46Z';
const TEXTURE = [
  'M30 40Q34 36 40 37',
  'M74 30Q80 31 83 36',
  'M26 62Q30 67 36 67',
  'M72 72Q79 70 82 65',
];

/** The cracks in the order in which they appear, each from the middle to the edge. */
const CRACKS = [
  'M60 50L57 38L62 27L58 12',
  'M60 50L71 43L78 32L89 26',
  'M60 50L46 53L33 47L14 52',
  'M60 50L63 62L57 73L60 86',
  'M60 50L50 61L42 66L31 81',
  'M60 50L73 57L81 68L89 72',
];

/** The clip paths of the two halves. They overlap slightly, so that there is no gap while the rock is closed. */
const SIDES = {
  left: 'M0 0H60.4L55.4 18L63.4 34L54.4 50L62.4 66L56.4 82L60.4 100H0Z',
  right: 'M120 0H60L55 18L63 34L54 50L62 66L56 82L60 100H120Z',
} as const;

type RockProps = {
  taps: number;
  hardness: number;
  /** How far the halves are apart, from 0 (closed) to 1 (open). */
  split: SharedValue<number>;
  scale?: number;
};

/** A rock with more cracks after each tap, which finally breaks into two halves. */
export function Rock({ taps, hardness, split, scale = 1 }: RockProps) {
  const cracks = Math.min(CRACKS.length, Math.ceil((taps / hardness) * CRACKS.length));
  return (
    <View style={StyleSheet.absoluteFill} aria-hidden>
      <Half side="left" cracks={cracks} split={split} scale={scale} />
      <Half side="right" cracks={cracks} split={split} scale={scale} />
    </View>
  );
}

type HalfProps = Pick<RockProps, 'split'> & {
  side: keyof typeof SIDES;
  cracks: number;
  scale: number;
};

function Half({ side, cracks, split, scale }: HalfProps) {
  const way = side === 'left' ? -1 : 1;
  const parted = useAnimatedStyle(
    () => ({
      opacity: 1 - 0.35 * split.get(),
      transform: [
        { translateX: way * 44 * scale * split.get() },
        { rotate: `${way * 16 * split.get()}deg` },
      ],
    }),
    [way, scale],
  );
  return (
    <Animated.View style={[StyleSheet.absoluteFill, parted]}>
      <HalfArt side={side} cracks={cracks} scale={scale} />
    </Animated.View>
  );
}

const HalfArt = memo(function HalfArt({ side, cracks, scale }: Omit<HalfProps, 'split'>) {
  return (
    <StillSvg width={ROCK.width * scale} height={ROCK.height * scale} viewBox="0 0 120 100">
      <Defs>
        <ClipPath id="half">
          <Path d={SIDES[side]} />
        </ClipPath>
        <LinearGradient id="stone" x1="0.2" y1="0" x2="0.7" y2="1">
          <Stop offset="0" stopColor="#94836F" />
          <Stop offset="0.45" stopColor="#7A6A5C" />
          <Stop offset="1" stopColor="#5F5248" />
        </LinearGradient>
      </Defs>
      <G clipPath="url(#half)">
        <Path d={OUTLINE} fill="url(#stone)" />
        <Path d={LIT} fill="#B6A48E" fillOpacity={0.45} />
        <Path d={SHADED} fill="#3B302A" fillOpacity={0.35} />
        {TEXTURE.map((d) => (
          <PenStroke key={d} d={d} stroke="#5E5147" strokeWidth={2} />
        ))}
        <PenStroke d={OUTLINE} stroke="#4A3F36" strokeWidth={2.5} />
        {CRACKS.slice(0, cracks).map((d) => (
          <PenStroke key={d} d={d} stroke="#2A221D" strokeWidth={2.2} />
        ))}
      </G>
    </StillSvg>
  );
});
