import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/theme/useTheme';
import { MapPin } from './MapPin';

export type MapPreviewProps = { latitude: number; longitude: number; dark: boolean };

export function MapPreview(_: MapPreviewProps) {
  const { colors } = useTheme();
  return (
    <View style={[StyleSheet.absoluteFill, { backgroundColor: colors.subtle }]}>
      <MapPin />
    </View>
  );
}
