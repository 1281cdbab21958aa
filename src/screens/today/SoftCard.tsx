import type { ReactNode } from 'react';
import { View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';

type SoftCardProps = {
  /** When false, only its space stays, so that nothing jumps under a caret. */
  shown: boolean;
  children: ReactNode;
};

/** A small message above the notes. */
export function SoftCard({ shown, children }: SoftCardProps) {
  const styles = themed(useTheme());
  return (
    <View
      style={[styles.card, !shown && styles.hidden]}
      pointerEvents={shown ? 'auto' : 'none'}
      aria-hidden={!shown}
      importantForAccessibility={shown ? 'auto' : 'no-hide-descendants'}
    >
      {children}
    </View>
  );
}

const themed = makeStyles(({ colors }) => ({
  card: {
    flexDirection: 'row',
    gap: 12,
    marginBottom: 22,
    paddingVertical: 14,
    paddingHorizontal: 16,
    borderRadius: 18,
    backgroundColor: colors.accentSoft,
    userSelect: 'none',
  },
  hidden: { opacity: 0 },
}));
