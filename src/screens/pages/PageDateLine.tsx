import { Text, View } from 'react-native';
import { formatPageDate, relativeDay } from '@/model/pages/pageDate';
import type { PageDate } from '@/model/records';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { useTodayKey } from '@/ui/time/useTodayKey';

/** The day or days of a page, and how far away they are. */
export function PageDateLine({ date }: { date: PageDate }) {
  const theme = useTheme();
  const styles = themed(theme);
  const label = formatPageDate(date);
  const relative = relativeDay(date, useTodayKey());
  return (
    <View accessible aria-label={`Page date: ${label}, ${relative}`} style={styles.row}>
      <View style={styles.chip}>
        <Icon fallback="calendar-outline" size={16} color={theme.colors.accentSoftText} />
        <Text numberOfLines={1} style={styles.date}>
          {label}
        </Text>
      </View>
      <Text style={styles.relative}>{relative}</Text>
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    gap: 6,
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: colors.accentSoft,
  },
  date: { ...brand.secondary, flexShrink: 1, color: colors.accentSoftText },
  relative: { ...brand.secondary, color: colors.secondary },
}));
