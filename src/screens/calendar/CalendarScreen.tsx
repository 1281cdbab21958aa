import { StyleSheet, View } from 'react-native';
import { EmptyState } from '@/brand/EmptyState';
import { useTheme } from '@/theme/useTheme';
import { TabHeader } from '../TabHeader';

/** The days behind and before the user. */
export function CalendarScreen() {
  const { colors } = useTheme();
  return (
    <View style={[styles.fill, { backgroundColor: colors.background }]}>
      <TabHeader title="Calendar" />
      <View style={styles.middle}>
        <EmptyState kind="day" title="A calendar of your days" line="Your days will appear here." />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  middle: { flex: 1, justifyContent: 'center' },
});
