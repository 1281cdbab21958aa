import { StyleSheet, View, type ViewProps } from 'react-native';
import { useTheme } from '@/theme/useTheme';

type GlassProps = ViewProps & { tint?: string };

/** A surface that floats over the content. */
export function Glass({ tint, style, ...rest }: GlassProps) {
  const { colors, dark } = useTheme();
  const milk = dark ? 'rgba(255,255,255,0.10)' : 'rgba(255,255,255,0.92)';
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
