import type { DayKey } from '@/model/records';
import { addDays, daysBetween, parseDayKey } from '@/model/time/dayKey';

export type Season = 'winter' | 'spring' | 'summer' | 'autumn';
/** When a holiday's theme is offered, both days included. */
export type HolidayWindow = { readonly id: string; readonly from: DayKey; readonly to: DayKey };

/** The windows of two silly themes. The user can choose these, but `seasonalPick` never does. */
const PLUS_WINDOWS: readonly string[] = ['spookyseason', 'sleighallday'];

/** All windows that touch a year, also those that begin in the year before or end in the next. */
function holidayWindows(year: number): HolidayWindow[] {
  const spans = (id: string, windows: readonly (readonly [from: DayKey, to: DayKey])[]) =>
    windows.map(([from, to]) => ({ id, from, to }));
  const nearby = (day: DayKey) => Math.abs(yearOf(day) - year) <= 1;
  const ofYear = (days: readonly DayKey[]) => days.filter((day) => yearOf(day) === year);
  const feast = thanksgiving(year);

  return [
    ...[year - 1, year].flatMap((start) => [
      { id: 'newyear', from: `${start}-12-28`, to: `${start + 1}-01-04` },
      { id: 'kwanzaa', from: `${start}-12-26`, to: `${start + 1}-01-01` },
    ]),
    { id: 'halloween', from: `${year}-10-28`, to: `${year}-11-03` },
    { id: 'spookyseason', from: `${year}-10-14`, to: `${year}-11-03` },
    { id: 'sleighallday', from: `${year}-12-01`, to: `${year}-12-25` },
    { id: 'muertos', from: `${year}-10-31`, to: `${year}-11-02` },
    { id: 'christmas', from: `${year}-12-10`, to: `${year}-12-25` },
    { id: 'boxingday', from: `${year}-12-26`, to: `${year}-12-26` },
    { id: 'thanksgiving', from: addDays(feast, -3), to: addDays(feast, 3) },
    { id: 'july4', from: `${year}-07-04`, to: `${year}-07-04` },
    { id: 'stpatricks', from: `${year}-03-17`, to: `${year}-03-17` },
    ...spans(
      'lunarnewyear',
      ofYear(LUNAR_NEW_YEAR).map((day) => [day, addDays(day, 14)]),
    ),
    ...spans(
      'ramadan',
      EID.filter(nearby).map((eid) => [addDays(eid, -30), eid]),
    ),
    ...spans(
      'diwali',
      ofYear(DIWALI).map((day) => [addDays(day, -2), addDays(day, 2)]),
    ),
    ...spans(
      'holi',
      ofYear(HOLI).map((day) => [addDays(day, -1), day]),
    ),
    ...spans(
      'hanukkah',
      HANUKKAH.filter(([first]) => nearby(first)),
    ),
  ];
}

/** The holidays open on a day, the shortest first. */
export function holidaysOn(day: DayKey): string[] {
  const open = holidayWindows(yearOf(day))
    .filter((window) => holds(window, day))
    .sort((a, b) => daysBetween(a.from, a.to) - daysBetween(b.from, b.to));
  return [...new Set(open.map(({ id }) => id))];
}

/** The window of a holiday that is open on a day. */
export function windowOn(id: string, day: DayKey): HolidayWindow | undefined {
  return holidayWindows(yearOf(day)).find((window) => window.id === id && holds(window, day));
}

/** The season on a date, in the hemisphere of the phone's region. */
export function seasonFor(date: Date, region?: string | null): Season {
  const northern = Math.floor(((date.getMonth() + 1) % 12) / 3);
  return SEASONS[isSouthern(region) ? (northern + 2) % 4 : northern] ?? 'winter';
}

function isSouthern(region?: string | null): boolean {
  return !!region && SOUTHERN.has(region.toUpperCase());
}

/** The one theme to wear on a day: that of its shortest holiday, else that of the season. */
export function seasonalPick(day: DayKey, date: Date, region?: string | null): string {
  return holidaysOn(day).find((id) => !PLUS_WINDOWS.includes(id)) ?? seasonFor(date, region);
}

/** The fourth Thursday of November. */
export function thanksgiving(year: number): DayKey {
  const first = `${year}-11-01`;
  const toThursday = (4 - parseDayKey(first).getDay() + 7) % 7;
  return addDays(first, toThursday + 21);
}

function yearOf(day: DayKey): number {
  return Number(day.slice(0, 4));
}

function holds({ from, to }: HolidayWindow, day: DayKey): boolean {
  return from <= day && day <= to;
}

const SEASONS: readonly Season[] = ['winter', 'spring', 'summer', 'autumn'];

const SOUTHERN = new Set(
  'AU NZ ZA AR CL UY PY BO PE BR NA BW ZW MZ MG LS SZ ZM MW AO FJ PG NC VU WS TO MU RE FK'.split(
    ' ',
  ),
);

// Holidays that follow other calendars. Add later years here.

const LUNAR_NEW_YEAR: readonly DayKey[] = [
  '2026-02-17',
  '2027-02-06',
  '2028-01-26',
  '2029-02-13',
  '2030-02-03',
  '2031-01-23',
  '2032-02-11',
  '2033-01-31',
  '2034-02-19',
  '2035-02-08',
];

const DIWALI: readonly DayKey[] = [
  '2026-11-08',
  '2027-10-29',
  '2028-10-17',
  '2029-11-05',
  '2030-10-26',
  '2031-11-14',
  '2032-11-02',
  '2033-10-22',
  '2034-11-10',
  '2035-10-30',
];

const HOLI: readonly DayKey[] = [
  '2026-03-04',
  '2027-03-22',
  '2028-03-11',
  '2029-03-01',
  '2030-03-20',
  '2031-03-09',
  '2032-03-27',
  '2033-03-16',
  '2034-03-05',
  '2035-03-24',
];

/** The last day of each Ramadan's window. 2033 sees two. */
const EID: readonly DayKey[] = [
  '2026-03-20',
  '2027-03-10',
  '2028-02-27',
  '2029-02-15',
  '2030-02-05',
  '2031-01-25',
  '2032-01-14',
  '2033-01-03',
  '2033-12-23',
  '2034-12-12',
  '2035-12-01',
];

const HANUKKAH: readonly (readonly [first: DayKey, last: DayKey])[] = [
  ['2026-12-04', '2026-12-12'],
  ['2027-12-24', '2028-01-01'],
  ['2028-12-12', '2028-12-20'],
  ['2029-12-01', '2029-12-09'],
  ['2030-12-20', '2030-12-28'],
  ['2031-12-09', '2031-12-17'],
  ['2032-11-27', '2032-12-05'],
  ['2033-12-16', '2033-12-24'],
  ['2034-12-06', '2034-12-14'],
  ['2035-12-25', '2036-01-02'],
];
