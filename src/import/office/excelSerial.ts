/** A duration has hours beyond 24. */
export type SerialKind = 'date' | 'time' | 'datetime' | 'duration';

const MONTHS = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');
const FIRST_DAY = Date.UTC(1899, 11, 30);
const DAY = 86_400_000;
const LAST_MINUTE = 24 * 60 - 1;
/** 31 December 9999. */
const LAST_DAY = 2_958_465;

/** What a spreadsheet counts in days since the end of 1899: 46093.75 is "12 Mar 2026 18:00". */
export function excelSerial(value: number, kind: SerialKind): string {
  const days = Math.floor(value);
  if (days < 0 || days > LAST_DAY) return String(value);
  if (kind === 'duration') return clock(Math.round(value * 24 * 60));
  // Rounded up to midnight, it would belong to the next day.
  const minutes = Math.min(Math.round((value - days) * 24 * 60), LAST_MINUTE);
  const time = clock(minutes);
  if (kind === 'time') return time;

  const day = new Date(FIRST_DAY + days * DAY);
  const date = `${day.getUTCDate()} ${MONTHS[day.getUTCMonth()]} ${day.getUTCFullYear()}`;
  return kind === 'date' ? date : `${date} ${time}`;
}

const clock = (minutes: number) =>
  `${Math.floor(minutes / 60)}:${String(minutes % 60).padStart(2, '0')}`;
