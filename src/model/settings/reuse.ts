import { preset, schedule, starter } from '@/model/exchange/readRecords';
import { heavy, keptRecords } from './setting';

export const MOST_STARTERS = 20;

/** What the user has made to use again. */
export const reuseSettings = {
  userPresets: heavy(keptRecords(preset)),
  userStarters: keptRecords(starter, { most: MOST_STARTERS }),
  schedules: keptRecords(schedule, {
    changedAt: ({ updatedAt, createdAt }) => updatedAt ?? createdAt,
  }),
};
