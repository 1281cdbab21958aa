import type { OpenNotes } from '@/model/pages/openNotes';
import { sortedPages } from '@/model/pages/pageOrder';
import { pageBlocks } from '@/model/pages/pages';
import { lastRowEnd, timelineNow } from '@/model/plans/nowNext';
import { DAY, showTimelineLabels, timelineMinutes } from '@/model/plans/timelineMinutes';
import { presentTimeline } from '@/model/plans/timelineTime';
import type { Millis, NoteData, Page } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import type { RunSheetEntry, RunSheetSnapshot, RunSheetStep } from './records';

const MINUTE: Millis = 60_000;

const timelineAt = (data: NoteData, page: Page, time: Millis) =>
  page.date ? presentTimeline(pageBlocks(data, page.id), page, new Date(time)) : null;

/** The page with a run sheet for the day. If there are several, a pinned one or else the one edited last. */
export const runSheetPage = (data: OpenNotes, now: Millis): Page | null =>
  sortedPages(data).find((page) => timelineAt(data, page, now) !== null) ?? null;

type Steps = Omit<RunSheetEntry, 'at'>;

/** The current and the next step of a run sheet at a time. */
export function runSheetAt(data: OpenNotes, page: Page, time: Millis): Steps {
  const { rows = [], time: stands } = timelineAt(data, page, time) ?? {};
  const at = stands && timelineNow(stands.labels, stands.minute, stands.startHint);
  const shown = showTimelineLabels(
    rows.map(({ label }) => label.trim()),
    page.date?.from,
  );
  const step = (index: number | null = null): RunSheetStep | null => {
    const row = index === null ? undefined : rows[index];
    return row ? { label: shown[index ?? 0] ?? '', text: visibleText(row.text).trim() } : null;
  };
  return { now: step(at?.now), next: step(at?.next) };
}

/** The run sheet of the day that contains `now`. */
export function runSheetSnapshot(data: OpenNotes, now: Millis): RunSheetSnapshot {
  const page = runSheetPage(data, now);
  if (!page) return { state: 'none' };
  const midnight = new Date(now).setHours(0, 0, 0, 0);
  const entries: RunSheetEntry[] = [];
  let last = '';
  for (const at of turningPoints(data, page, midnight)) {
    const steps = runSheetAt(data, page, at);
    const text = JSON.stringify(steps);
    if (text !== last) entries.push({ at, ...steps });
    last = text;
  }
  return { state: 'live', pageId: page.id, title: page.title.trim() || 'Run sheet', entries };
}

export const entryAt = (entries: readonly RunSheetEntry[], time: Millis): RunSheetEntry | null =>
  entries.findLast(({ at }) => at <= time) ?? null;

/** The times of a day at which the current or next step may change, in order. */
function turningPoints(data: NoteData, page: Page, midnight: Millis): readonly Millis[] {
  const start = new Date(midnight);
  const end = new Date(start.getFullYear(), start.getMonth(), start.getDate() + 1).getTime();
  // The day may begin with the night of the one before.
  const turns = [midnight, end - MINUTE].flatMap((time) => {
    const stands = timelineAt(data, page, time)?.time;
    if (!stands) return [];
    const passed = stands.minute < DAY ? 0 : DAY;
    const read = timelineMinutes(stands.labels, stands.startHint);
    return read.flatMap((at, index) => {
      if (at === null) return [];
      const over = lastRowEnd(stands.labels[index] ?? '', at) + 1;
      return [at - passed, over - passed];
    });
  });
  const change = clockChange(midnight, end);
  const times = turns.flatMap((at) => {
    const time = midnight + at * MINUTE;
    // A change of the clocks moves later times by an hour, or makes them occur twice. Include both candidates.
    return change ? [time, time + change.by] : [time];
  });
  const inDay = [...times, ...(change ? [change.at] : [])].filter(
    (at) => at > midnight && at < end,
  );
  return [midnight, ...new Set(inDay.sort((a, b) => a - b))];
}

/** When daylight saving begins or ends on a day, and how much longer that makes the day. Null on other days. */
function clockChange(midnight: Millis, end: Millis): { at: Millis; by: Millis } | null {
  const offset = (time: Millis) => new Date(time).getTimezoneOffset();
  const by = (offset(end) - offset(midnight)) * MINUTE;
  if (by === 0) return null;
  let at = midnight;
  while (offset(at) === offset(midnight)) at += 30 * MINUTE;
  return { at, by };
}
