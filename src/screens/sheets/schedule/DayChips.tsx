import { StyleSheet, Text } from 'react-native';
import { DAY_NAMES, SHOWN_DAYS } from '@/model/notes/scheduleLabels';
import { useAccent, useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { selectionAsync } from '@/ui/haptics';
import { RovingGroup } from '@/ui/roving/RovingGroup';
import { Touchable } from '@/ui/Touchable';

type DayChipsProps = {
  /** The weekdays that are on, 0 for Sunday. */
  days: readonly number[];
  onChange: (days: readonly number[]) => void;
};

/** The days of the week, each to be turned on and off. */
export function DayChips({ days, onChange }: DayChipsProps) {
  const { colors } = useTheme();
  const accent = useAccent();
  const font = useUIFont();
  const toggle = (day: number) => {
    void selectionAsync();
    onChange(days.includes(day) ? days.filter((other) => other !== day) : [...days, day]);
  };
  return (
    <RovingGroup role="group" aria-label="Days" style={styles.row}>
      {SHOWN_DAYS.map((day) => {
        const on = days.includes(day);
        return (
          <Touchable
            key={day}
            role="checkbox"
            aria-checked={on}
            aria-label={DAY_NAMES[day]}
            hitSlop={{ top: 8, bottom: 8, left: 2, right: 2 }}
            style={[styles.chip, { backgroundColor: on ? accent : colors.subtle }]}
            onPress={() => toggle(day)}
          >
            <Text
              maxFontSizeMultiplier={1.4}
              style={[font('600', 15, 20), { color: on ? colors.onAccent : colors.text }]}
            >
              {DAY_NAMES[day]?.[0]}
            </Text>
          </Touchable>
        );
      })}
    </RovingGroup>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    width: '100%',
    maxWidth: 420,
    gap: 2,
    paddingHorizontal: 14,
    paddingVertical: 12,
  },
  chip: {
    flexShrink: 1,
    width: 40,
    aspectRatio: 1,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
