import {
  DAY_NAMES,
  EVERY_DAY,
  isSameSet,
  ruleLabel,
  WEEKDAYS,
  WEEKENDS,
} from '@/model/notes/scheduleLabels';
import { repeatOf, type ScheduleRule } from '@/model/notes/schedules';
import type { DayKey, Schedule } from '@/model/records';
import { parseDayKey } from '@/model/time/dayKey';

export type RepeatChoice = {
  readonly label: string;
  /** The days of this rule, where the label doesn't name them. */
  readonly detail?: string;
  readonly rule: ScheduleRule;
  readonly chosen: boolean;
};

/** The repeats a note can be given with one tap, and which of them it has. */
export function repeatChoices(
  schedule: Schedule | undefined,
  today: DayKey,
): readonly RepeatChoice[] {
  const repeat = schedule && repeatOf(schedule);
  const weekly = (label: string, days: readonly number[]): RepeatChoice => ({
    label,
    rule: { days },
    chosen: repeat === 'week' && isSameSet(schedule?.days ?? [], days),
  });
  const byDate = (label: string, every: 'month' | 'year'): RepeatChoice => {
    const chosen = repeat === every;
    const start = (chosen && schedule?.start) || today;
    const rule = { days: [], every };
    return { label, detail: ruleLabel({ ...rule, start }), rule, chosen };
  };
  const days = fortnightDays(schedule, today);
  const [only, second] = days;
  return [
    weekly('Every day', EVERY_DAY),
    weekly('Weekdays', WEEKDAYS),
    weekly('Weekends', WEEKENDS),
    {
      label: 'Fortnightly',
      detail:
        repeat === 'fortnight' || only === undefined || second !== undefined
          ? ruleLabel({ days, every: 'fortnight' })
          : `Every other ${DAY_NAMES[only]}`,
      rule: { days, every: 'fortnight' },
      chosen: repeat === 'fortnight',
    },
    byDate('Monthly', 'month'),
    byDate('Yearly', 'year'),
  ];
}

/** The weekdays that the note already repeats on. If those are none or all, today's weekday. */
function fortnightDays(schedule: Schedule | undefined, today: DayKey): readonly number[] {
  const isByWeekday = schedule && ['week', 'fortnight'].includes(repeatOf(schedule));
  const days = isByWeekday ? schedule.days : [];
  return days.length > 0 && days.length < 7 ? days : [parseDayKey(today).getDay()];
}
