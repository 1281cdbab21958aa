import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { MapPin } from './MapPin';

/** Stands for the map where none can be drawn. */
export function EmptyMap() {
  const { colors } = useTheme();
  return (
    <View style={[StyleSheet.absoluteFill, { backgroundColor: colors.subtle }]}>
      <MapPin />
    </View>
  );
}
