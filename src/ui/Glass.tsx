import { StyleSheet, View, type ViewProps } from 'react-native';
import { mix } from '@/theme/colour';
import { useTheme } from '@/theme/useTheme';

type GlassProps = ViewProps & { tint?: string };

/** A surface that floats over the content. */
export function Glass({ tint, style, ...rest }: GlassProps) {
  const { colors, dark } = useTheme();
  // Opaque, so that a note's text doesn't show through the buttons over it.
  const milk = dark ? mix(colors.background, '#FFFFFF', 0.1) : '#FFFFFF';
  return (
    <View
      {...rest}
      style={[
        {
          backgroundColor: tint ?? milk,
          borderWidth: StyleSheet.hairlineWidth,
          borderColor: tint ? 'transparent' : colors.divider,
        },
        style,
      ]}
    />
  );
}
