import { type ReactNode, useState } from 'react';
import Animated from 'react-native-reanimated';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { glideIn } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { Touchable } from '@/ui/Touchable';

type HitRowProps = {
  /** Its place among all hits. */
  index: number;
  label?: string;
  onPress: () => void;
  children: ReactNode;
};

/** Something that was found, and the way to it. */
export function HitRow({ index, label, onPress, children }: HitRowProps) {
  const styles = themed(useTheme());
  const reduced = useReducedMotion();
  // The animation of the first render is kept: a later letter may change the row's index, and would
  // start it again.
  const [entering] = useState(() => glideIn(reduced, index));
  return (
    <Animated.View style={entering}>
      <Touchable role="button" aria-label={label} onPress={onPress} style={styles.row}>
        {children}
      </Touchable>
    </Animated.View>
  );
}

const themed = makeStyles(() => ({
  // What a touch tints reaches a little beyond the words, and into the gaps around them.
  row: { gap: 4, marginVertical: -8, marginHorizontal: -10, padding: 10, borderRadius: 14 },
}));
