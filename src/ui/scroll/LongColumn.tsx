import { Platform, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

/**
 * Holds rows one below the other, hundreds if need be. A browser lays out every row of an ordinary
 * view anew for each typed character. A `gap` has no effect here: the rows bring their own space.
 */
export function LongColumn({ style, ...rest }: ViewProps) {
  return <View {...rest} style={[style, styles.column]} />;
}

const BLOCK = { display: 'block' } as unknown as ViewStyle;
const styles = StyleSheet.create({ column: Platform.OS === 'web' ? BLOCK : {} });
