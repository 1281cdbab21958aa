import { preset, schedule, starter } from '@/model/exchange/readRecords';
import { ownRow, syncedRecords } from './setting';

export const MOST_STARTERS = 20;

/** What the user has made to use again. */
export const reuseSettings = {
  userPresets: ownRow(syncedRecords(preset)),
  userStarters: syncedRecords(starter, { most: MOST_STARTERS }),
  schedules: syncedRecords(schedule, {
    changedAt: ({ updatedAt, createdAt }) => updatedAt ?? createdAt,
  }),
};
