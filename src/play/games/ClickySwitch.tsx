import { useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { impactAsync } from '@/ui/haptics';
import { Bouncy } from '@/ui/motion/Bouncy';
import { bounce } from '@/ui/motion/motion';

const CLICK = { damping: 12, stiffness: 400, mass: 1 };

/** A switch that clicks and changes nothing. */
export function ClickySwitch() {
  const [isOn, setOn] = useState(false);
  const x = useSharedValue(0);
  const flip = () => {
    const next = !isOn;
    setOn(next);
    x.set(bounce(next ? 30 : 0, CLICK));
    void impactAsync('heavy');
  };
  const moved = useAnimatedStyle(() => ({
    // The spring overshoots. Clamped, the knob stays inside the switch.
    transform: [{ translateX: Math.max(0, Math.min(30, x.get())) }],
  }));
  return (
    <Bouncy
      role="switch"
      aria-checked={isOn}
      aria-label="Clicky switch"
      style={[styles.pill, isOn && styles.on]}
      onPress={flip}
    >
      <Animated.View style={[styles.knob, moved]} />
    </Bouncy>
  );
}

const styles = StyleSheet.create({
  pill: { width: 70, height: 40, padding: 4, borderRadius: 20, backgroundColor: '#E5D0DD' },
  on: { backgroundColor: '#22C55E' },
  knob: {
    width: 32,
    height: 32,
    borderRadius: 16,
    backgroundColor: '#FFFFFF',
    boxShadow: '0 1px 3px rgba(42,16,48,0.3)',
  },
});
