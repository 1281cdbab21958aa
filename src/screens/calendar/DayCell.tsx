import { useRouter } from 'expo-router';
import { type ComponentRef, memo, type Ref, useState } from 'react';
import { Platform, Pressable, useWindowDimensions, View } from 'react-native';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { CappedText } from '@/ui/CappedText';
import { selectionAsync } from '@/ui/haptics';
import { DayRing, DaySquiggle, OpenWave, TodayLoop } from './DayInk';
import { type DayMarks, dayLabel } from './dayMarks';

/** Seven columns leave no room for larger numbers. */
export const CALENDAR_MAX_SCALE = 1.35;

type DayCellProps = DayMarks & {
  ref?: Ref<ComponentRef<typeof Pressable>>;
  day: DayKey;
  today: DayKey;
  /** The Tab key leads to this day of the month. */
  reached: boolean;
  onReach: (day: DayKey) => void;
};

/** A day of the month. A tap opens it; today, which has a tab of its own, is circled anew. */
export const DayCell = memo(function DayCell({ ref, ...cell }: DayCellProps) {
  const { day, today, reached, onReach, notes, hasPage } = cell;
  const styles = themed(useTheme());
  const router = useRouter();
  const [drawn, setDrawn] = useState(0);
  const { fontScale } = useWindowDimensions();
  const size = Math.round(36 * Math.min(fontScale, CALENDAR_MAX_SCALE));
  const isToday = day === today;
  const isPast = day < today;

  const press = () => {
    if (!isToday) {
      router.push({ pathname: '/day/[date]', params: { date: day, block: '' } });
    } else if (useNotes.getState().settings.funExtras) {
      void selectionAsync();
      setDrawn(drawn + 1);
    } else {
      router.navigate('/');
    }
  };

  return (
    <View role="cell" style={styles.cell}>
      <Pressable
        ref={ref}
        role="button"
        aria-label={dayLabel(day, today, { notes, hasPage })}
        tabIndex={Platform.OS === 'web' && !reached ? -1 : 0}
        onFocus={() => onReach(day)}
        onPress={press}
        style={({ pressed }) => [styles.day, pressed && styles.pressed]}
      >
        <View style={[styles.box, { width: size, height: size }]}>
          {isToday && <TodayLoop size={size} drawn={drawn} />}
          {isPast &&
            notes &&
            (notes === 'open' ? <OpenWave size={size} /> : <DayRing size={size} />)}
          <CappedText
            maxScale={CALENDAR_MAX_SCALE}
            style={[styles.number, isToday && styles.today, day > today && styles.later]}
          >
            {Number(day.slice(-2))}
          </CappedText>
        </View>
        <View style={styles.under}>
          {!isToday && !(isPast && notes) && (notes || hasPage) && <DaySquiggle strong={hasPage} />}
        </View>
      </Pressable>
    </View>
  );
});

const themed = makeStyles(({ brand, colors }) => ({
  cell: { width: `${100 / 7}%`, alignItems: 'center' },
  day: { alignItems: 'center', paddingVertical: 3, paddingHorizontal: 4, borderRadius: 12 },
  pressed: { opacity: 0.55 },
  box: { alignItems: 'center', justifyContent: 'center' },
  number: { ...brand.dayNumber, color: colors.text },
  today: { ...brand.dayNumberToday, color: colors.accentText },
  later: { color: colors.secondary },
  under: { width: 14, height: 5 },
}));
