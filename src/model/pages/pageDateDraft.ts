import type { DayKey, PageDate } from '@/model/records';

/** Whether a page is given one day, a run of days, or none. */
export type PageDateMode = 'one' | 'several' | 'none';

/** A date while the user chooses it. Switching the mode keeps all values, so that switching back restores them. */
export type PageDateDraft = Omit<PageDate, 'start'> & {
  readonly mode: PageDateMode;
  readonly start?: DayKey;
};

export const draftOf = (date?: PageDate, mode?: PageDateMode): PageDateDraft => ({
  showOnToday: true,
  liveActivity: true,
  remind: false,
  ...date,
  mode: mode ?? (date?.end ? 'several' : 'one'),
});

/** Undefined when no day was chosen. */
export function dateOf(draft: PageDateDraft): PageDate | undefined {
  const { mode, start, end, from, to, countdown, showOnToday, liveActivity, remind } = draft;
  if (mode === 'none' || !start) return undefined;
  return {
    start,
    ...(mode === 'several' && end && { end }),
    ...(from && { from }),
    ...(from && to && { to }),
    showOnToday,
    liveActivity,
    remind,
    ...(countdown && { countdown }),
  };
}

/** The second of two taps ends a run of days, unless it lies before the first. */
export function pickDay(draft: PageDateDraft, day: DayKey): PageDateDraft {
  const { mode, start, end } = draft;
  const isLast = mode === 'several' && start && !end && day > start;
  return isLast ? { ...draft, end: day } : { ...draft, start: day, end: undefined };
}
