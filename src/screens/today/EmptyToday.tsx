import { Text, View } from 'react-native';
import { FreshPageDoodle } from '@/brand/FreshPageDoodle';
import { WithSquiggle } from '@/brand/WithSquiggle';
import type { DayKey } from '@/model/records';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';

type EmptyTodayProps = {
  dayKey: DayKey;
  /** The day has just begun while the user looked on, and yesterday's notes are gone from here. */
  freshPage: boolean;
};

/** What stands on Today while it has no notes. */
export function EmptyToday({ dayKey, freshPage }: EmptyTodayProps) {
  const styles = themed(useTheme());
  if (!freshPage) return <FreshPageDoodle dayKey={dayKey} />;
  return (
    <View style={styles.middle}>
      <WithSquiggle text="A fresh page" style={styles.title} />
      <Text style={styles.line}>Yesterday is safe in Calendar.</Text>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  middle: { alignItems: 'center', gap: 8, paddingTop: 56 },
  title: { ...brand.searchTitle, color: colors.text, textAlign: 'center' },
  line: { ...brand.address, color: colors.secondary, textAlign: 'center' },
}));
