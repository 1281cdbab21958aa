import { useRef, useState } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { tellOf } from '@/state/happenings';
import { useAtOnce } from './useAtOnce';

type TargetProps = Omit<PressableProps, 'onPress' | 'onPressIn' | 'onPressOut' | 'style'> & {
  /** Whether every moment counts, so that it reacts when the finger comes down, not when it is lifted. */
  isUrgent: boolean;
  onTap: () => void;
  style?: StyleProp<ViewStyle>;
};

/** A button for games that the user must hit at the right moment. */
export function Target({ isUrgent, onTap, style, ...rest }: TargetProps) {
  const taps = useRef(0);
  const [renderedTaps, setRenderedTaps] = useState(0);
  const press = useAtOnce(() => {
    // A busy phone handles several taps before the next render. `onTap` still has the state before the first of them,
    // so a second one would repeat it: the last strike on an anvil would make the same thing twice.
    if (taps.current !== renderedTaps) return;
    taps.current += 1;
    setRenderedTaps(taps.current);
    // Keys don't emit this event by themselves, but a user who plays with them is there, too.
    tellOf('touched');
    onTap();
  }, isUrgent);
  return <Pressable role="button" {...BARE} {...rest} {...press} style={[styles.whole, style]} />;
}

/** Without the tint under a mouse, which would lie over the scene as a box. */
const BARE = { dataSet: { bare: '' } };

/**
 * `box-only` makes the target itself the touched element. The browser sends the end of a touch only to the
 * touched element. If that was a child which a hit removed, the target would miss it, and the next touch, too.
 */
const styles = StyleSheet.create({ whole: { pointerEvents: 'box-only' } });
