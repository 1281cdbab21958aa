import { StyleSheet, View } from 'react-native';
import { formatDayMonthYear, formatFullDate, formatWeekday } from '@/model/dayKey';
import type { DayKey } from '@/model/records';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { CappedText } from '@/ui/CappedText';

type DayHeadingProps = {
  dayKey: DayKey;
  isToday: boolean;
  /** Said above "Today" while the day is still empty. */
  greeting: string | null;
};

export function DayHeading({ dayKey, isToday, greeting }: DayHeadingProps) {
  const { brand, colors } = useTheme();
  const faint = [brand.todayDate, { color: colors.secondary }];
  if (!isToday) {
    return (
      <View style={styles.heading}>
        <CappedText role="heading" style={[brand.archiveTitle, { color: colors.text }]}>
          {formatDayMonthYear(dayKey)}
        </CappedText>
        <CappedText style={faint}>{formatWeekday(dayKey)}</CappedText>
      </View>
    );
  }
  return (
    <View style={styles.heading}>
      {greeting && <CappedText style={faint}>{greeting}</CappedText>}
      <CappedText role="heading" style={[brand.todayTitle, { color: colors.text }]}>
        Today
      </CappedText>
      <CappedText style={[faint, styles.date]}>{formatFullDate(dayKey)}</CappedText>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { paddingTop: 18 },
  date: { marginTop: SPACE.todayToDate },
});
