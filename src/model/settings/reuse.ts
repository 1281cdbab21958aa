import {
  isBoolean,
  isDayKey,
  isNumber,
  isText,
  listOf,
  oneOf,
  optional,
  recordOf,
  validSegmentStrict,
} from '@/model/exchange/checkRecords';
import type { Preset, Schedule, Starter } from '@/model/records';
import { sound } from './fields';
import { heavy, keptRecords } from './setting';

const segments = listOf(validSegmentStrict);

const isPreset = recordOf({
  id: isText,
  name: isText,
  blocks: listOf(recordOf({ title: isText, segments })),
});
const isStarter = recordOf({ id: isText, name: isText, title: optional(isText), segments });
const isSchedule = recordOf({
  id: isText,
  title: isText,
  segments,
  days: listOf(oneOf(0, 1, 2, 3, 4, 5, 6)),
  every: optional(oneOf('week', 'fortnight', 'month', 'year')),
  start: optional(isDayKey),
  lockScreen: optional(isBoolean),
  createdAt: isNumber,
  updatedAt: optional(isNumber),
});

export const MOST_STARTERS = 20;

/** What the user has made to use again. */
export const reuseSettings = {
  userPresets: heavy(keptRecords(sound<Preset>(isPreset))),
  userStarters: keptRecords<Starter>(
    { read: (value) => (isStarter(value) ? { title: '', ...Object(value) } : undefined) },
    { most: MOST_STARTERS },
  ),
  schedules: keptRecords(sound<Schedule>(isSchedule), {
    changedAt: ({ updatedAt, createdAt }) => updatedAt ?? createdAt,
  }),
};
