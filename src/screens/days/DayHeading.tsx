import { StyleSheet, type TextStyle, View } from 'react-native';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { CappedText } from '@/ui/text/CappedText';

type DayHeadingProps = {
  title: string;
  titleStyle: TextStyle;
  date: string;
  /** Stands above the title. */
  greeting?: string;
};

export function DayHeading({ title, titleStyle, date, greeting }: DayHeadingProps) {
  const { brand, colors } = useTheme();
  const faint = [brand.todayDate, { color: colors.secondary }];
  return (
    <View style={styles.heading}>
      {greeting && <CappedText style={faint}>{greeting}</CappedText>}
      <CappedText role="heading" style={[titleStyle, { color: colors.text }]}>
        {title}
      </CappedText>
      <CappedText style={[faint, styles.date]}>{date}</CappedText>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { paddingTop: 18 },
  date: { marginTop: SPACE.todayToDate },
});
