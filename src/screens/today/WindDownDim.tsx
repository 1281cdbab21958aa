import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { useWindDown } from './useWindDown';

/** Takes a little light from Today while the day winds down. */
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

// The header has its place above what scrolls, and dims with it.
const styles = StyleSheet.create({ over: { zIndex: 2 } });
