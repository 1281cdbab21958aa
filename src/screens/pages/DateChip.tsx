import { router } from 'expo-router';
import { Text, View } from 'react-native';
import { doneEditing } from '@/editor/edits/editSession';
import { formatPageDate, relativeDay } from '@/model/pages/pageDate';
import type { PageDateMode } from '@/model/pages/pageDateDraft';
import type { Page, PageDate } from '@/model/records';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { Touchable } from '@/ui/Touchable';
import { useClockPref } from '@/ui/time/useClockPref';
import { useTodayKey } from '@/ui/time/useTodayKey';

type DateChipProps = { page: Page; canChange: boolean };

/** The day or days of a page, and how far away they are. */
export function DateChip({ page: { id, date }, canChange }: DateChipProps) {
  if (date) return <Dated id={id} date={date} canChange={canChange} />;
  return canChange && <AddDate id={id} />;
}

/** Asks for the date of a page. */
export function askForPageDate(id: string, mode?: PageDateMode): void {
  doneEditing();
  router.push({ pathname: '/page-date', params: { id, ...(mode && { mode }) } });
}

function AddDate({ id }: { id: string }) {
  const theme = useTheme();
  const styles = themed(theme);
  return (
    <View style={styles.row}>
      <Touchable
        role="button"
        hitSlop={6}
        style={[styles.chip, styles.outlined]}
        onPress={() => askForPageDate(id)}
      >
        <Icon md="calendar-plus" size={16} color={theme.colors.secondary} />
        <Text style={styles.add}>Add date</Text>
      </Touchable>
    </View>
  );
}

type DatedProps = { id: string; date: PageDate; canChange: boolean };

function Dated({ id, date, canChange }: DatedProps) {
  const theme = useTheme();
  const styles = themed(theme);
  useClockPref();
  const label = formatPageDate(date);
  const relative = relativeDay(date, useTodayKey());
  const spoken = `Page date: ${label}, ${relative}`;
  const chip = (
    <>
      <Icon fallback="calendar-outline" size={16} color={theme.colors.accentSoftText} />
      <Text numberOfLines={1} style={styles.date}>
        {label}
      </Text>
    </>
  );
  return (
    <View style={styles.row}>
      {canChange ? (
        <Touchable
          role="button"
          aria-label={`${spoken}. Change`}
          hitSlop={6}
          style={[styles.chip, styles.filled]}
          onPress={() => askForPageDate(id)}
        >
          {chip}
        </Touchable>
      ) : (
        <View accessible aria-label={spoken} style={[styles.chip, styles.filled]}>
          {chip}
        </View>
      )}
      <Text aria-hidden style={styles.relative}>
        {relative}
      </Text>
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
    minHeight: 34,
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 17,
  },
  filled: { borderColor: 'transparent', backgroundColor: colors.accentSoft },
  outlined: { borderColor: colors.divider },
  date: { ...brand.secondary, flexShrink: 1, color: colors.accentSoftText },
  add: { ...brand.secondary, color: colors.secondary },
  relative: { ...brand.secondary, color: colors.secondary },
}));
