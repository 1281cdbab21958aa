import { useRef } from 'react';
import { Pressable, type PressableProps } from 'react-native';
import { tellOf } from '@/state/happenings';

type TargetProps = Omit<PressableProps, 'onPress' | 'onPressIn'> & {
  /**
   * Every moment counts now, so it counts when the finger lands. Otherwise it does when the finger is
   * lifted, and whoever only scrolls past begins nothing.
   */
  isUrgent: boolean;
  onTap: () => void;
};

/** What is to be hit at the right moment: by a finger, the mouse, a key or a screen reader. */
export function Target({ isUrgent, onTap, ...rest }: TargetProps) {
  const hasLanded = useRef(false);
  const tap = () => {
    // Whoever plays by keys is there, too.
    tellOf('touched');
    onTap();
  };
  return (
    <Pressable
      role="button"
      {...AT_ONCE}
      {...rest}
      onPressIn={() => {
        hasLanded.current = isUrgent;
        if (isUrgent) tap();
      }}
      onPress={() => {
        if (!hasLanded.current) tap();
        hasLanded.current = false;
      }}
    />
  );
}

/** A browser waits a little otherwise, to see whether it is a scroll. */
const AT_ONCE = { delayPressIn: 0 };
