import {
  Platform,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { useTheme } from '@/theme/useTheme';

export type TouchableProps = Omit<PressableProps, 'style' | 'android_ripple'> & {
  /** The colour of a touch; `subtle` by default. */
  ripple?: string;
  /** Draws the ripple beyond the edges, in a circle of this radius. */
  borderless?: number;
  style?: StyleProp<ViewStyle>;
};

/** A pressable with the platform's touch feedback: a ripple on phones, a tint in the browser. */
export function Touchable({ ripple, borderless, style, ...rest }: TouchableProps) {
  const { colors } = useTheme();
  const color = ripple ?? colors.subtle;
  const bounded = borderless === undefined;
  return (
    <Pressable
      {...rest}
      // Rounded corners clip the ripple only if it is in the foreground and the view clips its content.
      android_ripple={
        bounded ? { color, foreground: true } : { color, borderless: true, radius: borderless }
      }
      style={({ pressed }) => [bounded && styles.clipped, style, tintOf(pressed, color)]}
    />
  );
}

// In the browser clipping would also cut off the touch area beyond the edges (`hitSlop`).
const styles = StyleSheet.create({
  clipped: { overflow: Platform.OS === 'web' ? 'visible' : 'hidden' },
});

function tintOf(pressed: boolean, color: string): ViewStyle | undefined {
  if (Platform.OS !== 'web' || !pressed) return undefined;
  // An image, as it lies over the background colour, whatever that is.
  return { backgroundImage: `linear-gradient(${color}, ${color})` } as ViewStyle;
}
