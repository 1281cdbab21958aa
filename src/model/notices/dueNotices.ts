import type { Millis } from '@/model/records';
import { dayKeyFor } from '@/model/time/dayKey';

type Planned = {
  readonly notice: { readonly title: string; readonly body: string; readonly lapses?: Millis };
  readonly at: Millis;
};

/** A notice this late still counts as in time: browsers run a background tab's timers once a minute. */
const IN_TIME_MS: Millis = 2 * 60_000;

/**
 * The notices to show now for those that are due, the earliest first. A computer that slept has missed
 * some of them. Missed ones of earlier days are left out: "Tomorrow: Island trip" is no longer true. The
 * latest of the others names the rest, so that they don't all come at once.
 *
 *     dueNotices([pillsAt8, callAt9], tenOClock) // 'Call the bank', with 'Also: Pills' in its body
 */
export function dueNotices<T extends Planned>(due: readonly T[], now: Millis): T['notice'][] {
  const isInTime = ({ at }: T) => now - at <= IN_TIME_MS;
  const isOver = ({ notice, at }: T) =>
    (notice.lapses ?? Infinity) <= now || dayKeyFor(at) !== dayKeyFor(now);
  const inTime = due.filter(isInTime).map(({ notice }) => notice);
  const missed = due.filter((each) => !isInTime(each) && !isOver(each)).map(({ notice }) => notice);
  const latest = missed.pop();
  if (!latest) return inTime;
  const others = [...new Set(missed.map(({ title }) => title))].join(', ');
  const body = [latest.body, others && `Also: ${others}`].filter(Boolean).join('\n');
  return [{ ...latest, body }, ...inTime];
}
