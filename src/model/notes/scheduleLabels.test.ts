import { expect, it } from 'vitest';
import type { Schedule } from '@/model/records';
import { EVERY_DAY, markLabel, ruleLabel, WEEKDAYS, WEEKENDS } from './scheduleLabels';

const monthly = (start: string) => ({ every: 'month', days: [], start }) as const;

it.each<[Pick<Schedule, 'days' | 'every' | 'start'>, string, string]>([
  [{ days: EVERY_DAY }, 'EVERYDAY', 'Every day'],
  [{ days: WEEKDAYS.toReversed() }, 'WEEKDAYS', 'Weekdays'],
  [{ days: WEEKENDS, every: 'week' }, 'WEEKENDS', 'Weekends'],
  [{ days: [0, 2, 4] }, 'SOME DAYS', 'Tue, Thu, Sun'],
  [{ days: [] }, 'SOME DAYS', 'No days'],
  [{ days: [0, 1], every: 'fortnight' }, 'FORTNIGHTLY', 'Every other Mon, Sun'],
  [monthly('2026-03-01'), 'MONTHLY', 'Monthly on the 1st'],
  [monthly('2026-03-12'), 'MONTHLY', 'Monthly on the 12th'],
  [monthly('2026-03-22'), 'MONTHLY', 'Monthly on the 22nd'],
  [monthly('2026-03-23'), 'MONTHLY', 'Monthly on the 23rd'],
  [monthly('2026-03-30'), 'MONTHLY', 'Monthly on the 30th'],
  [{ days: [], every: 'year', start: '2026-09-05' }, 'YEARLY', 'Yearly on 5 Sep'],
  [{ days: [], every: 'year' }, 'YEARLY', 'No days'],
])('names the rule %j', (rule, mark, label) => {
  expect(markLabel(rule)).toBe(mark);
  expect(ruleLabel(rule)).toBe(label);
});
