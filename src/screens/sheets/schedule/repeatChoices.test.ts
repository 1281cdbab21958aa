import { expect, it } from 'vitest';
import type { Schedule } from '@/model/records';
import { repeatChoices } from './repeatChoices';

// A Saturday.
const TODAY = '2026-01-31';
const aSchedule = (fields: Partial<Schedule>): Schedule => ({
  id: 's',
  title: '',
  segments: [],
  days: [],
  createdAt: 1,
  ...fields,
});

it.each<[Partial<Schedule> | undefined, string | undefined, string]>([
  [undefined, undefined, 'Every other Saturday'],
  [{ days: [6, 0] }, 'Weekends', 'Every other Sat, Sun'],
  [{ days: [1] }, undefined, 'Every other Monday'],
  [{ days: [0, 1, 2, 3, 4, 5, 6] }, 'Every day', 'Every other Saturday'],
  [{ days: [1], every: 'fortnight', start: TODAY }, 'Fortnightly', 'Every other Mon'],
  [{ every: 'month', start: '2026-01-12' }, 'Monthly', 'Every other Saturday'],
])('selects the choice for %j: %s', (fields, chosen, detail) => {
  const choices = repeatChoices(fields && aSchedule(fields), TODAY);
  expect(choices.find((choice) => choice.chosen)?.label).toBe(chosen);
  expect(choices.find(({ label }) => label === 'Fortnightly')?.detail).toBe(detail);
});
