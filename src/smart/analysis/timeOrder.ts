const HALF_DAY = 12 * 60;
const DAY = 2 * HALF_DAY;

const TIME_RE = /^(\d{1,2})(?:[:.](\d\d))?\s*([ap]?)\.?m?\.?$/i;

/** The minute of the day, null for other text. `isOpen` if the time can be in the morning or in the evening. */
export function minuteOf(time: string): { minute: number; isOpen: boolean } | null {
  const [, typed, minutes = '0', half = ''] = TIME_RE.exec(time.trim()) ?? [];
  if (!typed) return null;
  const hour = Number(typed);
  const isPm = half.toLowerCase() === 'p';
  const hours = half && hour === 12 ? (isPm ? 12 : 0) : hour + (isPm && hour < 12 ? 12 : 0);
  return {
    minute: hours * 60 + Number(minutes),
    isOpen: half === '' && hour >= 1 && hour <= 11,
  };
}

/**
 * Whether each time is later than the one before it, in one day.
 *
 *     inTimeOrder(['9am', '11:30', '2']) // true: the 2 is read as 2pm
 */
export function inTimeOrder(times: readonly string[]): boolean {
  let last = -1;
  for (const time of times) {
    const found = minuteOf(time);
    if (!found) return false;
    const { minute, isOpen } = found;
    const read = isOpen && minute <= last ? minute + HALF_DAY : minute;
    if (read <= last) return false;
    last = read;
  }
  return true;
}

/** afterMinute(7 * 60, 18 * 60) === 19 * 60, null if `last` is after both 7:00 and 19:00 */
export function afterMinute(minute: number, last: number): number | null {
  if (minute > last) return minute;
  const evening = minute + HALF_DAY;
  return evening > last && evening < DAY ? evening : null;
}
