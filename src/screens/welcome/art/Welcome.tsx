import { StyleSheet, View } from 'react-native';
import { LogoMark } from '@/brand/LogoMark';
import { Wordmark } from '@/brand/Wordmark';
import { BRAND } from '@/theme/palette';
import { useTheme } from '@/theme/useTheme';
import { CARD_SHADOW } from './Card';

/** The application's icon and its name. Both squiggles hop at once. */
export function Welcome() {
  const { dark } = useTheme();
  return (
    <View style={styles.column}>
      <View style={[styles.icon, !dark && styles.shadow]}>
        <LogoMark size={56} color={BRAND.charcoal} hop />
      </View>
      <Wordmark size={40} hop />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 28 },
  icon: {
    width: 116,
    height: 116,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 28,
    backgroundColor: '#FFFFFF',
  },
  shadow: { boxShadow: CARD_SHADOW },
});
