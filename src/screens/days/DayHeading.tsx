import { StyleSheet, View } from 'react-native';
import type { DayKey } from '@/model/records';
import { formatDayMonthYear, formatFullDate, formatWeekday } from '@/model/time/dayKey';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { CappedText } from '@/ui/CappedText';

type DayHeadingProps = {
  dayKey: DayKey;
  isToday: boolean;
  /** Stands above the title. */
  greeting?: string;
};

export function DayHeading({ dayKey, isToday, greeting }: DayHeadingProps) {
  const { brand, colors } = useTheme();
  const title = isToday ? 'Today' : formatDayMonthYear(dayKey);
  // At midnight the one becomes the other above the note that is being written: both are as high.
  const titleStyle = isToday
    ? brand.todayTitle
    : { ...brand.archiveTitle, lineHeight: brand.todayTitle.lineHeight };
  const faint = [brand.todayDate, { color: colors.secondary }];
  return (
    <View style={styles.heading}>
      {greeting && <CappedText style={faint}>{greeting}</CappedText>}
      <CappedText role="heading" style={[titleStyle, { color: colors.text }]}>
        {title}
      </CappedText>
      <CappedText style={[faint, styles.date]}>
        {isToday ? formatFullDate(dayKey) : formatWeekday(dayKey)}
      </CappedText>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { paddingTop: 18 },
  date: { marginTop: SPACE.todayToDate },
});
