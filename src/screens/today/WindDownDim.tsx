import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { useWindDown } from './useWindDown';

/** Dims Today a little while the day winds down. */
export function WindDownDim() {
  const { dark } = useTheme();
  if (!useWindDown()) return null;
  const backgroundColor = dark ? 'rgba(0,0,0,0.22)' : 'rgba(15,17,21,0.05)';
  return (
    <View
      pointerEvents="none"
      style={[StyleSheet.absoluteFill, styles.over, { backgroundColor }]}
    />
  );
}

// Above the header, which has a z-index of its own.
const styles = StyleSheet.create({ over: { zIndex: 2 } });
