import { Pressable, StyleSheet, Text } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import type { Rests } from '@/editor/card/swipe/places';
import type { Swipe } from '@/editor/card/swipe/Swipeable';
import { useCloseForOthers } from '@/editor/card/swipe/useCloseForOthers';
import { useFullSwipe } from '@/editor/card/swipe/useFullSwipe';
import { useTheme } from '@/theme/useTheme';

const WIDTH = 96;
const GAP = 8;

/** A day is only swiped to the left. */
export const DELETE_DAY_RESTS: Rests = { left: -WIDTH - GAP, right: 0 };

type DeleteDayActionProps = { swipe: Swipe; onPress: () => void };

/** The delete button that fills the space beside a swiped day. */
export function DeleteDayAction({ swipe, onPress }: DeleteDayActionProps) {
  const { displacement, limit, close } = swipe;
  const { brand, colors } = useTheme();
  const armed = useFullSwipe(displacement, limit);
  useCloseForOthers(close);

  const room = useAnimatedStyle(() => ({
    width: Math.max(WIDTH, -displacement.get() - GAP),
    opacity: Math.min(1, -displacement.get() / 24),
  }));
  const word = useAnimatedStyle(() => ({ transform: [{ scale: 1 + 0.15 * armed.get() }] }));
  return (
    <Animated.View style={[styles.room, { backgroundColor: colors.destructive }, room]}>
      <Pressable role="button" aria-label="Delete day" onPress={onPress} style={styles.button}>
        <Animated.View style={word}>
          <Text style={[brand.secondaryStrong, { color: colors.onDestructive }]}>Delete</Text>
        </Animated.View>
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  room: { position: 'absolute', top: 6, bottom: 6, right: 0, borderRadius: 18 },
  button: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
