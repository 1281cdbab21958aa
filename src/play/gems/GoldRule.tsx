import { StyleSheet, View } from 'react-native';
import { Shine } from '@/brand/Shine';

/** A short line of gold with light passing over it. */
export const GoldRule = () => (
  <View style={styles.rule} aria-hidden>
    <Shine period={5200} width={24} strength={0.9} delay={900} />
  </View>
);

const styles = StyleSheet.create({
  rule: {
    width: 72,
    height: 3,
    // Takes no space: the heading may change at midnight, and must not move the note that the user is writing.
    marginTop: 8,
    marginBottom: -11,
    borderRadius: 2,
    overflow: 'hidden',
    backgroundImage: 'linear-gradient(90deg, #9A7B2F, #FFF3B0 45%, #D4AF37)',
  },
});
