import { useEffect, useState } from 'react';
import { Appearance, StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { BRAND_ART } from '@/brand/art/brandArt';
import { BRAND } from '@/theme/palette';
import { REDUCED_FADE_MS } from '@/ui/motion/motionCurves';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { OVERLAY } from '@/ui/overlay';
import { BOX } from './mark';

/** At least the length of the squiggle's path, so that one dash covers all of it and one gap hides it. */
const SQUIGGLE_LEN = 420;

const AnimatedPath = Animated.createAnimatedComponent(Path);

const DRAW = {
  // Inline, because `css.keyframes` only works for views.
  animationName: { from: { strokeDashoffset: SQUIGGLE_LEN }, to: { strokeDashoffset: 0 } },
  animationDuration: 280,
  animationTimingFunction: 'ease-out',
} as const;

const up = (height: number) => ({ transform: [{ translateY: -height }] });
const HOP = {
  animationName: css.keyframes({
    '0%': { ...up(0), animationTimingFunction: 'ease-out' },
    '46%': { ...up(5), animationTimingFunction: 'ease-in' },
    '79%': up(-1),
    '100%': up(0),
  }),
  animationDelay: 280,
  animationDuration: 240,
} as const;

const FADE = {
  animationName: css.keyframes({ from: { opacity: 1 }, to: { opacity: 0 } }),
  animationTimingFunction: 'linear',
  // Covers the screen until the fade begins.
  animationFillMode: 'backwards',
} as const;
const LIVELY_FADE = { ...FADE, animationDelay: 300, animationDuration: 220 } as const;
const CALM_FADE = { ...FADE, animationDelay: 120, animationDuration: REDUCED_FADE_MS } as const;

let played = false;

/**
 * Animates from the system's splash screen to the first screen, once for each start. The screen beneath can already be
 * used. The animation is only CSS, so that a busy JavaScript thread doesn't stop it.
 */
export function LaunchOverlay() {
  const [shown, setShown] = useState(!played);
  // Read once, to match the splash screen. The theme changes the colour scheme soon after.
  const [dark] = useState(() => Appearance.getColorScheme() === 'dark');
  const reduced = useReducedMotion();
  useEffect(() => {
    played = true;
  }, []);
  if (!shown) return null;

  const { initial, squiggle, squiggleStroke } = BRAND_ART.mark;
  return (
    <Animated.View
      testID="launch"
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[
        styles.cover,
        { backgroundColor: dark ? BRAND.deepNavy : BRAND.paper },
        reduced ? CALM_FADE : LIVELY_FADE,
      ]}
      onCSSAnimationEnd={() => setShown(false)}
    >
      <View style={styles.mark}>
        <Svg {...BOX}>
          <Path d={initial} fill={dark ? '#FFFFFF' : BRAND.charcoal} />
        </Svg>
        <Animated.View style={[StyleSheet.absoluteFill, !reduced && HOP]}>
          <Svg {...BOX}>
            <AnimatedPath
              d={squiggle}
              fill="none"
              stroke={BRAND.blue}
              strokeWidth={squiggleStroke}
              strokeLinecap="round"
              strokeLinejoin="round"
              strokeDasharray={[SQUIGGLE_LEN, SQUIGGLE_LEN]}
              animatedProps={reduced ? undefined : DRAW}
            />
          </Svg>
        </Animated.View>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  cover: {
    ...OVERLAY,
    zIndex: 200,
    elevation: 200,
    // The animation begins at 1. If it doesn't run, the overlay is invisible instead of covering the screen.
    opacity: 0,
  },
  mark: { width: BOX.width, height: BOX.height },
});
