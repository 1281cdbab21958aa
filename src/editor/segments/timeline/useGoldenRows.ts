import { goldenRows, sunDay } from '@/model/plans/sunTimes';
import type { Block, DayKey, Page, TimelineRow } from '@/model/records';
import { placesOf, usePagePlaces } from './usePagePlaces';

const NONE: ReadonlySet<number> = new Set();

/** The rows that take place in golden light, where the note or its page has a place. */
export function useGoldenRows(
  block: Block,
  rows: readonly TimelineRow[],
  page: Page | undefined,
  today: DayKey,
): ReadonlySet<number> {
  const [pagePlace] = usePagePlaces(page);
  const place = placesOf(block)[0] ?? pagePlace;
  const day = page?.date?.start ?? today;
  const sun = place && sunDay(day, place.latitude, place.longitude);
  return sun ? goldenRows(rows, day, sun, page?.date?.from) : NONE;
}
