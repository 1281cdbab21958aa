import { pageBlocks } from '@/model/pages/pages';
import { perRecord } from '@/model/perRecord';
import type { PlacePoint } from '@/model/plans/travelLegs';
import type { Block, LocationSegment, NoteData, Page, Segment } from '@/model/records';
import { stableList } from '@/model/stableList';
import { useNotes } from '@/state/useNotes';

const isOnMap = (segment: Segment): segment is LocationSegment & PlacePoint =>
  segment.type === 'location' && segment.latitude !== undefined && segment.longitude !== undefined;

/** The places of a note that can be found on a map. */
export const placesOf = perRecord((block: Block): readonly PlacePoint[] =>
  block.segments.filter(isOnMap),
);

const placesOnPage = stableList((data: NoteData, pageId: string) =>
  pageBlocks(data, pageId).flatMap(placesOf),
);

const NONE: readonly PlacePoint[] = [];

/**
 * The places of a page, in its order. Typing leaves the list the same, so it causes no re-render.
 */
export const usePagePlaces = (page: Page | undefined): readonly PlacePoint[] =>
  useNotes(({ data }) => (page ? placesOnPage(data, page.id) : NONE));
