import type { DayKey, TimelineRow } from '@/model/records';
import { daysBetween, parseDayKey } from '@/model/time/dayKey';
import { DAY, rowMinutes } from './timelineMinutes';

type Span = readonly [from: Date, to: Date];

/** The golden windows lie between the horizon and the sun standing 6° above it. */
export type SunWindows = {
  readonly sunrise: Date;
  readonly morningGolden: Span;
  readonly eveningGolden: Span;
  readonly sunset: Date;
};

const MINUTE = 60_000;
const RADIAN = Math.PI / 180;

/** The sun's distance from the zenith at the horizon, with its radius and the bending of light. */
const HORIZON = 90.833;
const SIX_DEGREES_HIGH = 84;

/** Null when the sun does not cross the horizon that day, or never climbs to 6°. */
export function sunDay(dayKey: DayKey, latitude: number, longitude: number): SunWindows | null {
  const horizon = sunAt(HORIZON, dayKey, latitude, longitude);
  const golden = sunAt(SIX_DEGREES_HIGH, dayKey, latitude, longitude);
  if (!horizon || !golden) return null;
  const [sunrise, sunset] = horizon;
  return {
    sunrise,
    morningGolden: [sunrise, golden[0]],
    eveningGolden: [golden[1], sunset],
    sunset,
  };
}

/**
 * The moments in the morning and evening at which the sun stands `zenith` degrees from the zenith, by
 * the General Solar Position Calculations of the NOAA.
 */
function sunAt(zenith: number, dayKey: DayKey, latitude: number, longitude: number): Span | null {
  const year = ((2 * Math.PI) / 365) * daysBetween(`${dayKey.slice(0, 4)}-01-01`, dayKey);
  const equationOfTime =
    229.18 *
    (0.000075 +
      0.001868 * Math.cos(year) -
      0.032077 * Math.sin(year) -
      0.014615 * Math.cos(2 * year) -
      0.040849 * Math.sin(2 * year));
  const declination =
    0.006918 -
    0.399912 * Math.cos(year) +
    0.070257 * Math.sin(year) -
    0.006758 * Math.cos(2 * year) +
    0.000907 * Math.sin(2 * year) -
    0.002697 * Math.cos(3 * year) +
    0.00148 * Math.sin(3 * year);
  const north = latitude * RADIAN;
  const cosine =
    (Math.cos(zenith * RADIAN) - Math.sin(north) * Math.sin(declination)) /
    (Math.cos(north) * Math.cos(declination));
  if (Math.abs(cosine) > 1) return null;

  const hourAngle = Math.acos(cosine) / RADIAN;
  const midnight = Date.parse(`${dayKey}T00:00:00Z`);
  const noon = 720 - 4 * longitude - equationOfTime;
  return [
    new Date(midnight + (noon - 4 * hourAngle) * MINUTE),
    new Date(midnight + (noon + 4 * hourAngle) * MINUTE),
  ];
}

/** The indexes of the rows that take place in golden light. */
export function goldenRows(
  rows: readonly TimelineRow[],
  dayKey: DayKey,
  { morningGolden, eveningGolden }: SunWindows,
  after?: string,
): Set<number> {
  const minutes = rowMinutes(rows, after);
  const isGolden = (at: number | null | undefined) => {
    if (at == null) return false;
    const moment = parseDayKey(dayKey);
    // Minutes on the clock, not since midnight: that differs when the clocks change.
    // The sun rises at nearly the same time on the following days.
    moment.setHours(0, at % DAY);
    return [morningGolden, eveningGolden].some(([from, to]) => from <= moment && moment <= to);
  };
  return new Set([...rows.keys()].filter((index) => isGolden(minutes[index])));
}
