import { useShallow } from 'zustand/react/shallow';
import { pageBlocks } from '@/model/pages/pages';
import { perRecord } from '@/model/perRecord';
import type { PlacePoint } from '@/model/plans/travelLegs';
import type { Block, LocationSegment, Page, Segment } from '@/model/records';
import { useNotes } from '@/state/useNotes';

const isOnMap = (segment: Segment): segment is LocationSegment & PlacePoint =>
  segment.type === 'location' && segment.latitude !== undefined && segment.longitude !== undefined;

/** The places of a note that can be found on a map. */
export const placesOf = perRecord((block: Block): readonly PlacePoint[] =>
  block.segments.filter(isOnMap),
);

/**
 * The places of a page, in its order. Typing leaves the list the same, so it causes no re-render.
 */
export const usePagePlaces = (page: Page | undefined): readonly PlacePoint[] =>
  useNotes(useShallow(({ data }) => (page ? pageBlocks(data, page.id).flatMap(placesOf) : [])));
