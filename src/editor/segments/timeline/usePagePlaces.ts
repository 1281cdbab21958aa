import { pageBlocks } from '@/model/pages/pages';
import { perRecord } from '@/model/perRecord';
import type { PlacePoint } from '@/model/plans/travelLegs';
import type { Block, Page } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';

/** The places of a note that can be found on a map. */
export const placesOf = perRecord((block: Block): readonly PlacePoint[] =>
  block.segments.flatMap((segment) => {
    if (segment.type !== 'location') return [];
    const { name, latitude, longitude } = segment;
    return latitude === undefined || longitude === undefined ? [] : { name, latitude, longitude };
  }),
);

/**
 * The places of a page, in its order. The view that uses them is drawn again when somebody has
 * finished writing: watching every typed character would read the whole page for each.
 */
export function usePagePlaces(page: Page | undefined): readonly PlacePoint[] {
  useUI((ui) => page !== undefined && ui.editing === null);
  return page ? pageBlocks(useNotes.getState().data, page.id).flatMap(placesOf) : [];
}
