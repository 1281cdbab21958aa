import { Pressable, Text, View } from 'react-native';
import { BRAND_FONT } from '@/theme/fonts';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon, type Ionicon } from '@/ui/Icon';
import { CloseOffer } from './CloseOffer';

type OfferChipProps = {
  icon: Ionicon;
  text: string;
  /** A second part of the text, less strong. */
  detail?: string;
  accessibilityLabel: string;
  accessibilityHint?: string;
  onPress: () => void;
  /** What a screen reader says for the closing cross. */
  closeLabel: string;
  onClose: () => void;
};

/** One quiet offer under a note. */
export function OfferChip({ icon, text, detail, closeLabel, onClose, ...press }: OfferChipProps) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <View style={styles.line}>
      <Pressable
        {...press}
        role="button"
        aria-label={press.accessibilityLabel}
        hitSlop={6}
        style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
      >
        <Icon fallback={icon} size={14} color={theme.colors.accentSoftText} />
        <Text numberOfLines={1} style={styles.text}>
          {text}
          {detail && <Text style={styles.detail}>{` ${detail}`}</Text>}
        </Text>
      </Pressable>
      <CloseOffer label={closeLabel} color={theme.colors.secondary} onPress={onClose} />
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  line: { flexDirection: 'row', alignItems: 'center', marginTop: 10, gap: 12 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    minHeight: 28,
    paddingHorizontal: 12,
    gap: 6,
    borderRadius: 14,
    backgroundColor: colors.accentSoft,
  },
  pressed: { opacity: 0.7 },
  text: {
    ...brand.address,
    flexShrink: 1,
    fontFamily: BRAND_FONT.semibold,
    color: colors.accentSoftText,
  },
  detail: { fontFamily: BRAND_FONT.regular },
}));
