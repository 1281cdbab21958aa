import type { ComponentRef, Ref } from 'react';
import { Platform, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

type LongColumnProps = ViewProps & { ref?: Ref<ComponentRef<typeof View>> };

/**
 * A column for hundreds of rows. In an ordinary view (a flexbox) the browser would lay out every row anew for
 * each typed character. A `gap` has no effect here, so the rows need margins.
 */
export function LongColumn({ style, ...rest }: LongColumnProps) {
  return <View {...rest} style={[style, styles.column]} />;
}

const BLOCK = { display: 'block' } as unknown as ViewStyle;
const styles = StyleSheet.create({ column: Platform.OS === 'web' ? BLOCK : {} });
