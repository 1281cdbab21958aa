import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { BRAND_FONT } from '@/theme/fonts';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Touchable } from '@/ui/Touchable';
import { CloseOffer } from './CloseOffer';

type LockScreenCardProps = {
  art: ReactNode;
  /** Stands before the title. */
  mark?: ReactNode;
  title: string;
  line: string;
  /** What a screen reader says for title and line. */
  label?: string;
  button: { readonly text: string; readonly label: string; readonly onPress: () => void };
  onClose?: () => void;
};

/** A message about the lock screen below a list, with one button. */
export function LockScreenCard({
  art,
  mark,
  title,
  line,
  label,
  button,
  onClose,
}: LockScreenCardProps) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <View style={styles.card}>
      {art}
      <View accessible aria-label={label ?? `${title} ${line}`} style={styles.words}>
        <View style={styles.heading}>
          {mark}
          <Text style={styles.title}>{title}</Text>
        </View>
        <Text style={styles.line}>{line}</Text>
      </View>
      <Touchable
        role="button"
        aria-label={button.label}
        hitSlop={8}
        onPress={button.onPress}
        style={styles.button}
      >
        <Text style={styles.buttonText}>{button.text}</Text>
      </Touchable>
      {onClose && (
        <CloseOffer label="No thanks" color={theme.colors.accentSoftText} onPress={onClose} />
      )}
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 12,
    paddingVertical: 10,
    paddingHorizontal: 14,
    borderRadius: 16,
    backgroundColor: colors.accentSoft,
  },
  words: { flex: 1, gap: 2 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: {
    ...brand.address,
    flexShrink: 1,
    fontFamily: BRAND_FONT.semibold,
    color: colors.accentSoftText,
  },
  line: { ...brand.address, fontSize: 12, lineHeight: 16, color: colors.accentSoftText },
  button: {
    minHeight: 32,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: colors.background,
  },
  buttonText: {
    ...brand.address,
    fontFamily: BRAND_FONT.semibold,
    color: colors.accentText,
  },
}));
