import { Pressable, StyleSheet } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { circle } from '@/ui/circle';
import { Icon, type Ionicon } from '@/ui/Icon';
import { ACTION_WIDTH } from './places';

type SwipeActionProps = {
  label: string;
  icon: Ionicon;
  color: string;
  ink: string;
  displacement: SharedValue<number>;
  /** The card's displacement at which this button is just uncovered. */
  rest: number;
  /** Animates from 0 to 1 when letting go would do the same as a press. */
  armed: SharedValue<number>;
  onPress(): void;
};

/** A round button beside a swiped card. */
export function SwipeAction({ displacement, rest, armed, ...button }: SwipeActionProps) {
  // Keeps the button in the middle of what a long pull uncovers.
  const style = useAnimatedStyle(() => {
    const excess = displacement.get() / Math.sign(rest) - Math.abs(rest);
    const translateX = (Math.sign(rest) * Math.max(0, excess)) / 2;
    return { transform: [{ translateX }, { scale: 1 + 0.18 * armed.get() }] };
  }, [rest]);

  const { label, icon, color, ink, onPress } = button;
  return (
    <Animated.View style={[styles.slot, style]}>
      <Pressable
        role="button"
        aria-label={label}
        onPress={onPress}
        style={({ pressed }) => [
          styles.circle,
          { backgroundColor: color, opacity: pressed ? 0.8 : 1 },
        ]}
      >
        <Icon fallback={icon} size={22} color={ink} />
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  slot: { width: ACTION_WIDTH, alignItems: 'center' },
  circle: circle(64),
});
