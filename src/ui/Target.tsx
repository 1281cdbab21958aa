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
  /** Every moment counts now, so it answers as the finger comes down. */
  isUrgent: boolean;
  onTap: () => void;
  style?: StyleProp<ViewStyle>;
};

/** What is to be hit at the right moment: by a finger, the mouse, a key or a screen reader. */
export function Target({ isUrgent, onTap, style, ...rest }: TargetProps) {
  const press = useAtOnce(() => {
    // Whoever plays by keys is there, too.
    tellOf('touched');
    onTap();
  }, isUrgent);
  return <Pressable role="button" {...rest} {...press} style={[styles.whole, style]} />;
}

/**
 * The browser tells only the view that was touched when the finger is lifted. If a hit removed that view,
 * the target would never hear of it, nor of the next touch.
 */
const styles = StyleSheet.create({ whole: { pointerEvents: 'box-only' } });
