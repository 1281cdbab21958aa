import type { ClockPref } from './clockTime';
import { neutralLabel } from './neutralLabel';
import { parseClockLabel, startOf } from './parseClockLabel';

/** "1900" and "7", as people type them into a field that holds nothing but a time */
const DIGITS_RE = /^(\d{1,2})(\d{2})?(?=\s*(?:[ap]\.?m\.?)?$)/i;

/**
 * The neutral form of a typed time. Null for any other text. An hour without am or pm is the next one after `start`,
 * which is the start of the morning by default.
 *
 *     typedTime('7pm') // '19:00', as for '19:00' and '1900'
 */
export function typedTime(text: string, start = '06:00', pref?: ClockPref): string | null {
  const time = text.trim().replace(DIGITS_RE, (_all, hour, minutes = '00') => `${hour}:${minutes}`);
  const parse = parseClockLabel(time);
  if (!parse || parse.end) return null;
  const range = neutralLabel(`${start}-${time}`, 0, pref, startOf(start) ?? undefined);
  return range.slice(range.indexOf('-') + 1);
}
