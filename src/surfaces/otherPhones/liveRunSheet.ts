import type { Millis } from '@/model/records';
import { shorten } from '@/model/text/wholeCharacters';
import type { RunSheetEntry, RunSheetStep } from '@/surfaces/snapshots/records';
import type { LiveEntry } from './modules';

const LIVE_MAX_ENTRIES = 16;
const LIVE_TEXT_MAX = 48;

const hasStep = ({ now, next }: RunSheetEntry) => now !== null || next !== null;

/** The current entry and those after it; null if none of them has anything to show. */
export function liveEntries(
  entries: readonly RunSheetEntry[],
  time: Millis,
): readonly LiveEntry[] | null {
  const start = Math.max(
    0,
    entries.findLastIndex(({ at }) => at <= time),
  );
  const ahead = entries.slice(start, start + LIVE_MAX_ENTRIES);
  if (!ahead.some(hasStep)) return null;
  return ahead.map(({ at, now, next }) => ({
    at: Math.floor(at / 1000),
    nowLabel: now?.label ?? '',
    nowText: shorten(now?.text ?? '', LIVE_TEXT_MAX),
    nextLabel: next?.label ?? '',
    nextText: shorten(next?.text ?? '', LIVE_TEXT_MAX),
  }));
}

/** When the run sheet is over, if it ever is. */
function runSheetEndsAt(entries: readonly RunSheetEntry[]): Millis | null {
  const first = entries.findIndex(hasStep);
  const last = first < 0 ? undefined : entries.slice(first).find((entry) => !hasStep(entry));
  return last?.at ?? null;
}

const stepText = ({ label, text }: RunSheetStep) => `${label} ${text}`.trim();

function liveNotification({ now, next }: RunSheetEntry, title: string) {
  const body = next ? `Next ${stepText(next)}` : 'Last one';
  return now
    ? { title: `NOW · ${now.text || now.label}`, body: `${body} · ${title}` }
    : { title, body };
}

export type LiveNotice = {
  readonly at: Millis;
  readonly title: string;
  readonly body: string;
  readonly last: boolean;
};

/** A run sheet as notices, for each step from `time` on: the current step first, then all later ones. */
export function liveNotificationPlan(
  entries: readonly RunSheetEntry[],
  title: string,
  time: Millis,
): readonly LiveNotice[] {
  const end = runSheetEndsAt(entries);
  if (end !== null && time >= end) return [];
  const notices = entries
    .filter((entry) => hasStep(entry) && (end === null || entry.at < end))
    .map((entry) => ({ at: entry.at, ...liveNotification(entry, title), last: false }));
  const current = notices.findLast(({ at }) => at <= time);
  return [
    ...(current ? [{ ...current, at: time }] : []),
    ...notices.filter(({ at }) => at > time),
    ...(end === null ? [] : [{ at: end, title, body: 'That’s the run sheet done.', last: true }]),
  ];
}
