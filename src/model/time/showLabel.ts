import { type ClockPref, clockPref, showTime } from './clockTime';
import { settledParse } from './parseClockLabel';

/**
 * The text to show for a stored label, as the phone's clock writes it.
 *
 *     showLabel('21:00-22:30') // '9:00-10:30 PM', or '21:00-22:30' on the 24-hour clock
 */
export function showLabel(label: string, pref: ClockPref = clockPref()): string {
  const parse = settledParse(label);
  if (!parse?.start.time) return label;
  const start = parse.start.time;
  if (!parse.end) return showTime(start, pref);
  if (!parse.end.marked) return label;
  const end = parse.end.time;
  const from = showTime(start, pref);
  const sameHalf = pref === '12' && start.hours < 12 === end.hours < 12;
  return (sameHalf ? from.slice(0, -3) : from) + parse.dash + showTime(end, pref);
}
