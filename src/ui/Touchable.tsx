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
  /** The colour a touch leaves, `subtle` when not given. */
  ripple?: string;
  /** Draws the ripple beyond the edges, in a circle of this radius. */
  borderless?: number;
  style?: StyleProp<ViewStyle>;
};

/** A surface to press that answers as the platform does: with a ripple, or a tint in the browser. */
export function Touchable({ ripple, borderless, style, ...rest }: TouchableProps) {
  const { colors } = useTheme();
  const color = ripple ?? colors.subtle;
  const bounded = borderless === undefined;
  return (
    <Pressable
      {...rest}
      // Rounded corners cut off only a ripple in the foreground of a view that clips its content.
      android_ripple={
        bounded ? { color, foreground: true } : { color, borderless: true, radius: borderless }
      }
      style={({ pressed }) => [bounded && styles.clipped, style, tintOf(pressed, color)]}
    />
  );
}

// In the browser it would cut off what can be touched beyond the edges.
const styles = StyleSheet.create({
  clipped: { overflow: Platform.OS === 'web' ? 'visible' : 'hidden' },
});

function tintOf(pressed: boolean, color: string): ViewStyle | undefined {
  if (Platform.OS !== 'web' || !pressed) return undefined;
  // Laid over whatever colour the surface has.
  return { backgroundImage: `linear-gradient(${color}, ${color})` } as ViewStyle;
}
