import { StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/Icon';

/** Marks the place in the middle of its map. */
export function MapPin() {
  return (
    <View style={[StyleSheet.absoluteFill, styles.middle]}>
      <View style={styles.disc}>
        <Icon fallback="location" size={30} color="#FF3B30" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { alignItems: 'center', justifyContent: 'center' },
  disc: { borderRadius: 15, backgroundColor: '#FFFFFF' },
});
