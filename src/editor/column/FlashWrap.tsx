import { type ComponentRef, type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { after } from '@/platform/clock';
import { useTheme } from '@/theme/useTheme';

/** By then the rows above have found their height. */
const SETTLE_MS = 350;

type FlashWrapProps = {
  /** This is what the user came for. */
  active: boolean;
  /** Brings the view into sight. */
  onReveal: (view: ComponentRef<typeof View>) => void;
  children: ReactNode;
};

/** Shows the user where the note is that they came for. */
export function FlashWrap({ active, onReveal, children }: FlashWrapProps) {
  const view = useRef<ComponentRef<typeof View>>(null);
  return (
    <View ref={view}>
      {active && <Flash onStart={() => view.current && onReveal(view.current)} />}
      {children}
    </View>
  );
}

function Flash({ onStart }: { onStart: () => void }) {
  const { colors } = useTheme();
  const opacity = useSharedValue(0);
  const style = useAnimatedStyle(() => ({ opacity: opacity.value }));

  const start = useRef(onStart);
  useEffect(
    () =>
      after(SETTLE_MS, () => {
        start.current();
        opacity.set(
          withSequence(withTiming(1, { duration: 220 }), withTiming(0, { duration: 900 })),
        );
      }),
    [opacity],
  );

  return (
    <Animated.View
      pointerEvents="none"
      style={[styles.behind, { backgroundColor: colors.subtle }, style]}
    />
  );
}

const styles = StyleSheet.create({
  behind: { position: 'absolute', top: -6, bottom: -6, left: -8, right: -8, borderRadius: 8 },
});
