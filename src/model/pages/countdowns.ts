import type { DayKey, NoteData } from '@/model/records';
import { compareNames } from '@/model/text/compareText';
import { visibleText } from '@/model/text/inlineMarks';
import { daysBetween } from '@/model/time/dayKey';
import { UNTITLED_PAGE } from './pages';

export type CountdownRow = {
  readonly pageId: string;
  readonly title: string;
  readonly emoji?: string;
  readonly days: number;
  readonly left: string;
};

/** countdownLeft(12) // '12 days to go' */
const countdownLeft = (days: number): string => (days === 1 ? 'Tomorrow' : `${days} days to go`);

/** The pages that count down to their first day, the nearest first. Locked pages are left out. */
export function countdownsFor(
  { pages }: Pick<NoteData, 'pages'>,
  today: DayKey,
): readonly CountdownRow[] {
  return Object.values(pages)
    .flatMap(({ id, title, emoji, locked, date }) => {
      if (locked || !date?.countdown || date.start <= today) return [];
      const days = daysBetween(today, date.start);
      return {
        pageId: id,
        title: visibleText(title).trim() || UNTITLED_PAGE,
        ...(emoji && { emoji }),
        days,
        left: countdownLeft(days),
      };
    })
    .sort((a, b) => a.days - b.days || compareNames(a.title, b.title));
}
