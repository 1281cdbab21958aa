import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { neutralTime } from '@/model/time/clockTime';
import { dayKeyFor, parseDayKey } from '@/model/time/dayKey';
import { startOf } from '@/model/time/parseClockLabel';
import type { AskForDay, AskForTime, CloseDateDialogs } from './types';

const buttons = (textColor: string) => ({
  positiveButton: { textColor },
  negativeButton: { textColor },
});

export const askForDay: AskForDay = ({ value, accent, onChange }) =>
  DateTimePickerAndroid.open({
    mode: 'date',
    value: parseDayKey(value),
    onValueChange: (_event, day) => onChange(dayKeyFor(day)),
    ...buttons(accent),
  });

export const askForTime: AskForTime = ({ value, accent, onChange }) => {
  const { hours, minutes } = startOf(value) ?? { hours: 0, minutes: 0 };
  DateTimePickerAndroid.open({
    mode: 'time',
    // A day without a change to or from summer time, which would skip some times.
    value: new Date(2000, 0, 1, hours, minutes),
    onValueChange: (_event, time) =>
      onChange(neutralTime({ hours: time.getHours(), minutes: time.getMinutes() })),
    ...buttons(accent),
  });
};

export const closeDateDialogs: CloseDateDialogs = () => {
  for (const mode of ['date', 'time'] as const) {
    DateTimePickerAndroid.dismiss(mode).catch(() => {});
  }
};
