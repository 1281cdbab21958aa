import { useMemo } from 'react';
import { Text, View } from 'react-native';
import { own } from '@/model/own';
import { sunDay } from '@/model/plans/sunTimes';
import type { Block } from '@/model/records';
import { showMoment } from '@/model/time/clockTime';
import { formatDaySeen } from '@/model/time/formatDay';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon, type Ionicon } from '@/ui/Icon';
import { useClockPref } from '@/ui/time/useClockPref';
import { useTodayKey } from '@/ui/time/useTodayKey';

type SunLineProps = { block: Block; latitude: number; longitude: number };

/** When the sun rises and sets at a place, and its best light: today, or on the day of the page. */
export function SunLine({ block, latitude, longitude }: SunLineProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const pref = useClockPref();
  const today = useTodayKey();
  const pageDay = useNotes(({ data }) => own(data.pages, block.pageId ?? '')?.date?.start);
  const day = pageDay ?? today;
  const sun = useMemo(() => sunDay(day, latitude, longitude), [day, latitude, longitude]);
  if (!sun) return null;

  const time = (moment: Date) => showMoment(moment, pref);
  const golden = (span: readonly [Date, Date]) => `Golden ${span.map(time).join('–')}`;
  const chips: readonly (readonly [icon: Ionicon, text: string])[] = [
    ['sunny-outline', `Sunrise ${time(sun.sunrise)}`],
    ['sunny-outline', golden(sun.morningGolden)],
    ['partly-sunny-outline', golden(sun.eveningGolden)],
    ['moon-outline', `Sunset ${time(sun.sunset)}`],
  ];
  const texts = chips.map(([, text]) => text).join(', ');
  return (
    <View
      accessible
      role="note"
      aria-label={`${day === today ? 'Today' : formatDaySeen(today, day)}: ${texts}`}
      style={styles.line}
    >
      {chips.map(([icon, text]) => (
        <View key={text} style={styles.chip}>
          <Icon fallback={icon} size={12} color={theme.colors.secondary} />
          <Text style={styles.text}>{text}</Text>
        </View>
      ))}
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  line: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 10 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 10,
    backgroundColor: colors.subtle,
  },
  text: { ...brand.metadataMedium, fontSize: 11, lineHeight: 15, color: colors.secondary },
}));
