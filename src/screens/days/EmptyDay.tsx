import { Text, View } from 'react-native';
import { Squiggle } from '@/brand/Squiggle';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import type { EmptyCopy } from './dayCopy';

/** What stands on a day without notes. */
export function EmptyDay({ title, line }: EmptyCopy) {
  const styles = themed(useTheme());
  return (
    <View style={styles.middle}>
      <Squiggle width={40} />
      {title && (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      )}
      <Text style={styles.line}>{line}</Text>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  middle: { alignItems: 'center', gap: 10, paddingVertical: 56 },
  title: { ...brand.calendarMonth, marginTop: 8, color: colors.text, textAlign: 'center' },
  line: { ...brand.secondary, lineHeight: 22, color: colors.secondary, textAlign: 'center' },
}));
