import { StyleSheet } from 'react-native';
import { IconButton } from '@/ui/IconButton';

type CloseOfferProps = { label: string; color: string; onPress: () => void };

/** The small cross that dismisses an offer. */
export function CloseOffer(props: CloseOfferProps) {
  return (
    <IconButton {...props} icon="close" size={12} reach={10} radius={16} style={styles.close} />
  );
}

const styles = StyleSheet.create({ close: { borderRadius: 6 } });
