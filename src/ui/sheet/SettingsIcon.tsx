import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import Svg, { Path, Text } from 'react-native-svg';

import { BRAND_FONT } from '@/theme/fonts';
import { toGrey } from '@/theme/palette';
import { useTheme } from '@/theme/useTheme';
import { bounce } from '../motion/motion';
import { useReducedMotion } from '../motion/useReducedMotion';
import { useNarrow } from '../window/useNarrow';
import { SETTINGS_GLYPHS, type SettingsGlyph, type SettingsIconKind } from './settingsGlyphs';
import { useIconScale } from './useIconScale';

type SettingsIconProps = {
  kind: SettingsIconKind;
  /** The value of the row's setting. The icon hops when it changes. */
  bump?: unknown;
  /** Colours in place of the kind's own. */
  plate?: { readonly ink?: string; readonly bg?: string };
};

/** The icon at the start of a settings row, hidden from assistive technology. */
export function SettingsIcon({ kind, bump, plate }: SettingsIconProps) {
  const { dark, lowSensory } = useTheme();
  const scale = useIconScale();
  const hop = useHop(bump);
  const isNarrow = useNarrow();
  if (isNarrow) return null;

  const glyph: SettingsGlyph = SETTINGS_GLYPHS[kind];
  const inked = (colour: string) => (lowSensory ? toGrey(colour) : colour);
  const ink = inked(plate?.ink ?? glyph.ink[dark ? 1 : 0]);
  const tile = {
    width: Math.round(30 * scale),
    height: Math.round(30 * scale),
    borderRadius: Math.round(8 * scale),
    backgroundColor: plate?.bg ?? ink + (dark ? '33' : '1F'),
  };

  return (
    <Animated.View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[styles.tile, tile, hop]}
    >
      <Svg width={Math.round(18 * scale)} height={Math.round(18 * scale)} viewBox="0 0 18 18">
        {glyph.parts.map(({ d, width = 1.6, fill, stroke, opacity }) => (
          <Path
            key={d}
            d={d}
            opacity={opacity}
            fill={fill === 'ink' ? ink : fill ? inked(fill) : 'none'}
            stroke={fill ? 'none' : stroke ? inked(stroke) : ink}
            strokeWidth={width}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        ))}
        {kind === 'font' && <Letters text="Aa" size={11} baseline={12.8} color={ink} />}
        {kind === 'appIcon' && (
          <Letters text="V" size={8} baseline={11} color={dark ? '#0F1115' : '#FFFFFF'} />
        )}
      </Svg>
    </Animated.View>
  );
}

type LettersProps = { text: string; size: number; baseline: number; color: string };

const Letters = ({ text, size, baseline, color }: LettersProps) => (
  <Text
    x={9}
    y={baseline}
    fontFamily={BRAND_FONT.semibold}
    fontSize={size}
    textAnchor="middle"
    fill={color}
  >
    {text}
  </Text>
);

function useHop(bump: unknown) {
  const reduced = useReducedMotion();
  const height = useSharedValue(0);
  const drawn = useRef(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: it hops because the setting changed.
  useEffect(() => {
    if (drawn.current && !reduced)
      height.set(withSequence(withTiming(-5, { duration: 120 }), bounce(0)));
    drawn.current = true;
  }, [bump, reduced, height]);

  return useAnimatedStyle(() => ({ transform: [{ translateY: height.value }] }));
}

const styles = StyleSheet.create({ tile: { alignItems: 'center', justifyContent: 'center' } });
