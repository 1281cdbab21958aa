import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import Svg, { Circle, Ellipse, G } from 'react-native-svg';
import { useRuns } from '@/backdrops/moving/runs';
import type { PetMood } from '@/model/play/petMood';
import { PenStroke } from '@/theme/marks/PenStroke';
import { BRAND } from '@/theme/palette';

const NAVY = '#14213D';

const MOUTHS: Readonly<Record<PetMood, string>> = {
  ecstatic: 'M31 56Q44 73 57 57',
  happy: 'M36 58Q44 65 52 58',
  okay: 'M40 60H49',
  asleep: 'M40 60H49',
  sulking: 'M37 62Q44 56 51 62',
};

/** The pet's face, which shows its mood. */
export function PetFace({ mood }: { mood: PetMood }) {
  const runs = useRuns();
  const isAwake = mood !== 'asleep' && mood !== 'sulking';
  return (
    <View style={styles.face} aria-hidden>
      <Svg width={90} height={70}>
        <PenStroke d="M10 34C20 23 32 23 45 34S70 45 80 34" stroke={BRAND.blue} strokeWidth={14} />
        {mood !== 'asleep' && (
          <>
            <Ellipse cx={20} cy={56} rx={6} ry={3.5} fill="#FF8A7A" fillOpacity={0.55} />
            <Ellipse cx={70} cy={58} rx={6} ry={3.5} fill="#FF8A7A" fillOpacity={0.55} />
          </>
        )}
        <PenStroke d={MOUTHS[mood]} stroke={NAVY} strokeWidth={3} />
      </Svg>
      <Animated.View style={[styles.eyes, isAwake && runs && animations.blinking]}>
        <Svg width={90} height={20}>
          {isAwake ? (
            [32, 58].map((x) => (
              <G key={x}>
                <Circle cx={x} cy={10} r={5} fill={NAVY} />
                <Circle cx={x + 1.7} cy={8.2} r={1.6} fill="#FFFFFF" />
              </G>
            ))
          ) : (
            <PenStroke
              d={mood === 'asleep' ? 'M27 10H37M53 10H63' : 'M27 6L37 11M63 6L53 11'}
              stroke={NAVY}
              strokeWidth={3}
            />
          )}
        </Svg>
      </Animated.View>
    </View>
  );
}

const BLINK = css.keyframes({
  '0%': { transform: [{ scaleY: 1 }] },
  '95%': { transform: [{ scaleY: 1 }] },
  '97.5%': { transform: [{ scaleY: 0.1 }] },
  '100%': { transform: [{ scaleY: 1 }] },
});

const animations = css.create({
  blinking: {
    animationName: BLINK,
    animationDuration: 3400,
    animationIterationCount: 'infinite',
  },
});

const styles = StyleSheet.create({
  face: { width: 90, height: 70 },
  eyes: { position: 'absolute', left: 0, top: 0 },
});
