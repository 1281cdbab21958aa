import { useEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, {
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import { useAccent, useTheme } from '@/theme/useTheme';
import { circle } from '../circle';
import { move } from '../motion/motion';
import { SNAP } from '../motion/motionCurves';
import { useReducedMotion } from '../motion/useReducedMotion';
import { INKED } from '../systemColours';

type NativeSwitchProps = {
  on: boolean;
  onChange: (next: boolean) => void;
  label: string;
  /** The colour of the track while on, for a switch on a coloured row. */
  track?: string;
  /** Hides it from assistive technology, as the row around it has the role of the switch. */
  inRow?: boolean;
};

/** A controlled switch: it moves only when `on` changes. */
export function NativeSwitch({ on, onChange, label, track, inRow = false }: NativeSwitchProps) {
  return (
    <Pressable
      onPress={() => onChange(!on)}
      hitSlop={8}
      style={styles.round}
      {...(inRow ? HIDDEN : { role: 'switch', 'aria-checked': on, 'aria-label': label })}
    >
      <SwitchFace on={on} track={track} />
    </Pressable>
  );
}

// The row around it takes the keyboard's focus, too.
const HIDDEN = {
  'aria-hidden': true,
  focusable: false,
  tabIndex: -1,
  importantForAccessibility: 'no-hide-descendants',
} as const;

function SwitchFace({ on, track }: { on: boolean; track?: string }) {
  const { colors } = useTheme();
  const accent = useAccent();
  const reduced = useReducedMotion();

  const place = useSharedValue(on ? 1 : 0);
  useEffect(() => {
    const to = on ? 1 : 0;
    place.set(reduced ? to : move(SNAP, to));
  }, [on, reduced, place]);

  const fill = track ?? accent;
  const thumb = track ? '#FFFFFF' : colors.onAccent;
  const trackStyle = useAnimatedStyle(
    () => ({
      backgroundColor: interpolateColor(place.value, [0, 1], [colors.cell, fill]),
      borderColor: interpolateColor(place.value, [0, 1], [colors.outline, fill]),
    }),
    [colors, fill],
  );
  const thumbStyle = useAnimatedStyle(
    () => ({
      backgroundColor: interpolateColor(place.value, [0, 1], [colors.outline, thumb]),
      transform: [{ translateX: place.value * 20 }, { scale: 2 / 3 + place.value / 3 }],
    }),
    [colors, thumb],
  );

  return (
    <Animated.View style={[styles.track, trackStyle]}>
      <Animated.View {...INKED} style={[styles.thumb, thumbStyle]} />
    </Animated.View>
  );
}

/** A radio button's drawing. The row around it has the role and the state. */
export function Radio({ selected }: { selected: boolean }) {
  const { colors } = useTheme();
  const accent = useAccent();
  const color = selected ? accent : colors.secondary;
  return (
    <View style={[styles.ring, { borderColor: color }]}>
      {selected && <View {...INKED} style={[styles.dot, { backgroundColor: color }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  round: { borderRadius: 16 },
  track: { width: 52, height: 32, borderRadius: 16, borderWidth: 2, justifyContent: 'center' },
  thumb: { width: 24, height: 24, borderRadius: 12, marginLeft: 2 },
  ring: { ...circle(22), borderWidth: 2 },
  dot: { width: 10, height: 10, borderRadius: 5 },
});
