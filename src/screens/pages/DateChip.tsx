import { router } from 'expo-router';
import { Text, View } from 'react-native';
import { doneEditing } from '@/editor/edits/editSession';
import { formatPageDate, relativeDay } from '@/model/pages/pageDate';
import type { PageDateMode } from '@/model/pages/pageDateDraft';
import type { Page } from '@/model/records';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { NOT_PRINTED } from '@/ui/notPrinted';
import { Touchable } from '@/ui/Touchable';
import { NameText } from '@/ui/text/NameText';
import { useClockPref } from '@/ui/time/useClockPref';
import { useTodayKey } from '@/ui/time/useTodayKey';

type DateChipProps = { page: Page; canChange: boolean };

/** The day or days of a page, and how far away they are. */
export function DateChip({ page: { id, date }, canChange }: DateChipProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const today = useTodayKey();
  useClockPref();
  if (!date && !canChange) return null;

  const label = date ? formatPageDate(date) : 'Add date';
  const relative = date && relativeDay(date, today);
  const spoken = date ? `Page date: ${label}, ${relative}` : label;
  const ink = date ? theme.colors.accentSoftText : theme.colors.secondary;
  return (
    <View {...(!date && NOT_PRINTED)} style={styles.row}>
      <Touchable
        role={canChange ? 'button' : undefined}
        aria-label={date && canChange ? `${spoken}. Change` : spoken}
        disabled={!canChange}
        hitSlop={6}
        style={[styles.chip, date ? styles.filled : styles.outlined]}
        onPress={() => askForPageDate(id)}
      >
        {date ? (
          <Icon fallback="calendar-outline" size={16} color={ink} />
        ) : (
          <Icon md="calendar-plus" size={16} color={ink} />
        )}
        <NameText style={[styles.label, { color: ink }]}>{label}</NameText>
      </Touchable>
      {relative && (
        <Text aria-hidden style={styles.relative}>
          {relative}
        </Text>
      )}
    </View>
  );
}

/** Asks for the date of a page. */
export function askForPageDate(id: string, mode?: PageDateMode): void {
  doneEditing();
  router.push({ pathname: '/page-date', params: { id, ...(mode && { mode }) } });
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
  label: { ...brand.secondary, flexShrink: 1 },
  relative: { ...brand.secondary, color: colors.secondary },
}));
