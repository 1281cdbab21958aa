import { DEFAULT_SETTINGS, type Settings } from '@/model/settings';
import {
  type Check,
  isBoolean,
  isDayKey,
  isNumber,
  isPlainRecord,
  isText,
  listOf,
  oneOf,
  optional,
  recordOf,
  validSegmentStrict,
} from './checkRecords';
import { completeRecord, fitsDefault } from './completeRecord';
import { normalize } from './gameSave';
import { type CleanSettings, isDeviceOnly, pick } from './settingsKinds';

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

const isStreak = recordOf({
  last: optional((last) => last === null || isDayKey(last)),
  count: isNumber,
});

const entriesOf = (value: unknown): readonly unknown[] => (Array.isArray(value) ? value : []);

/** The entries that pass, and of those with one id the first. */
function validOnes(list: unknown, check: Check): unknown[] {
  const ids = new Set<unknown>();
  return entriesOf(list).filter((entry) => {
    if (!check(entry) || !isPlainRecord(entry) || ids.has(entry.id)) return false;
    ids.add(entry.id);
    return true;
  });
}

const numbersIn = (map: object) => pick(map, (_, value) => isNumber(value));

/** Settings that need more than the shape of their default. Undefined drops the value. */
const CLEAN: { readonly [K in keyof Settings]?: (value: unknown) => unknown } = {
  appearance: (value) => (oneOf('system', 'light', 'dark')(value) ? value : undefined),
  pagesSort: (value) => (oneOf(null, 'date', 'edited', 'az')(value) ? value : undefined),
  folderLooks: (value) => pick(Object(value), (_, look) => isPlainRecord(look)),
  userPresets: (value) => validOnes(value, isPreset),
  userStarters: (value) =>
    validOnes(value, isStarter).map((starter) => ({ title: '', ...Object(starter) })),
  schedules: (value) => validOnes(value, isSchedule),
  wiggleton: normalize,
  // A streak that can't be counted on must not win over the user's own.
  crazyStreak: (value) =>
    isStreak(value) ? completeRecord(DEFAULT_SETTINGS.crazyStreak, value) : undefined,
  geodes: (value) => {
    const log = completeRecord(DEFAULT_SETTINGS.geodes, value);
    return { ...log, shelf: numbersIn(log.shelf) };
  },
  crazyProgress: (value) => {
    const progress = completeRecord(DEFAULT_SETTINGS.crazyProgress, value);
    return { ...progress, earned: numbersIn(progress.earned) };
  },
};

function cleanValue(name: keyof Settings, value: unknown): unknown {
  const fallback = DEFAULT_SETTINGS[name];
  if (!fitsDefault(fallback, value)) return undefined;
  const clean = CLEAN[name];
  if (clean) return clean(value);
  if (Array.isArray(fallback)) return entriesOf(value).filter(isText);
  return isPlainRecord(fallback) ? completeRecord(fallback, value) : value;
}

/** What can be used of the settings in a backup or another device's document. */
export function cleanBackupSettings(raw: unknown): CleanSettings {
  if (!isPlainRecord(raw)) return {};
  const names = Object.keys(DEFAULT_SETTINGS) as (keyof Settings)[];
  const clean = names
    .filter((name) => Object.hasOwn(raw, name) && !isDeviceOnly(name))
    .map((name) => [name, cleanValue(name, raw[name])] as const);
  return Object.fromEntries(clean.filter(([, value]) => value !== undefined));
}
