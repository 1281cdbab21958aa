import { useEffect } from 'react';
import { StyleSheet, Text } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { Inert } from '@/ui/Inert';
import { Bouncy } from '@/ui/motion/Bouncy';
import { bounce } from '@/ui/motion/motion';
import { ROCK, Rock } from './Rock';

const SCALE = 0.42;
const SPLIT = { damping: 11, stiffness: 140, mass: 1 };
export const SMALL = { width: ROCK.width * SCALE, height: ROCK.height * SCALE } as const;

type SmallGeodeProps = {
  /** The position of its upper left corner. */
  x: number;
  y: number;
  taps: number;
  hardness: number;
  label: string;
  /** Whether all rocks of the cluster are open, so that this one fades away. */
  gone: boolean;
  onPress: () => void;
};

/** One rock of a cluster. */
export function SmallGeode({ x, y, taps, hardness, label, gone, onPress }: SmallGeodeProps) {
  const isOpen = taps >= hardness;
  const split = useSharedValue(0);
  const seen = useSharedValue(1);
  useEffect(() => {
    split.set(bounce(isOpen ? 1 : 0, SPLIT));
  }, [isOpen, split]);
  useEffect(() => {
    seen.set(withTiming(gone ? 0 : 1, { duration: 400 }));
  }, [gone, seen]);
  const fading = useAnimatedStyle(() => ({ opacity: seen.get() }));
  const sparkling = useAnimatedStyle(() => ({
    opacity: Math.min(1, split.get()),
    transform: [{ scale: 0.3 + 0.7 * split.get() }],
  }));
  return (
    <Animated.View style={[styles.small, { left: x, top: y }, fading]}>
      <Inert active={isOpen || gone} style={styles.fill}>
        <Animated.View style={[styles.sparkle, sparkling]} aria-hidden>
          <Text allowFontScaling={false} style={styles.emoji}>
            ✨
          </Text>
        </Animated.View>
        <Bouncy role="button" aria-label={label} hitSlop={6} style={styles.fill} onPress={onPress}>
          <Rock taps={taps} hardness={hardness} split={split} scale={SCALE} />
        </Bouncy>
      </Inert>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  small: { position: 'absolute', width: SMALL.width, height: SMALL.height },
  fill: { width: SMALL.width, height: SMALL.height },
  sparkle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  emoji: { fontSize: 16, lineHeight: 22 },
});
