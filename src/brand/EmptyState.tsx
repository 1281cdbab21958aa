import { Text, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { EmptyArt, type EmptyKind } from './EmptyArt';

type EmptyStateProps = { kind: EmptyKind; title: string; line: string };

/** Replaces a list that is empty. */
export function EmptyState({ kind, title, line }: EmptyStateProps) {
  const styles = themed(useTheme());
  return (
    <View style={styles.middle}>
      <EmptyArt kind={kind} />
      <Text role="heading" aria-level={2} style={styles.title}>
        {title}
      </Text>
      <Text style={styles.line}>{line}</Text>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  middle: {
    alignItems: 'center',
    paddingHorizontal: 24,
    paddingVertical: 28,
    userSelect: 'none',
  },
  title: {
    ...brand.secondaryStrong,
    lineHeight: 21,
    marginTop: 16,
    color: colors.text,
    textAlign: 'center',
  },
  line: { ...brand.address, marginTop: 8, color: colors.secondary, textAlign: 'center' },
}));
