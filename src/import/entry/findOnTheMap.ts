import type { ImportProposal } from '@/import/proposals/proposal';
import type { LocationSegment, Millis, Segment } from '@/model/records';
import { after } from '@/platform/clock';
import { position } from '@/platform/position';

/** How long to search for places on the map while the user waits for the page. */
const LONGEST_WAIT: Millis = 4000;

/** The places of the page that are found in time, each with its position on the map. */
export async function findOnTheMap(
  proposal: ImportProposal,
): Promise<ReadonlyMap<Segment, Segment>> {
  const segments = proposal.sections.flatMap((section) =>
    section.include ? section.segments : [],
  );
  return new Map(
    await Promise.all(segments.map(async (each) => [each, await onTheMap(each)] as const)),
  );
}

/** "Unit base: 12 High St" */
const LABEL_RE = /^[^:]{2,20}:\s*/;

async function onTheMap(segment: Segment): Promise<Segment> {
  if (segment.type !== 'location' || segment.latitude !== undefined) return segment;
  const place = segment.name.replace(LABEL_RE, '');
  const late = new Promise<null>((resolve) => after(LONGEST_WAIT, () => resolve(null)));
  const found = await Promise.race([findPoint(place), late]);
  return found ? { ...segment, ...found, address: segment.address || place } : segment;
}

type Point = Required<Pick<LocationSegment, 'latitude' | 'longitude'>>;

async function findPoint(place: string): Promise<Point | null> {
  try {
    const [point] = await position.find(place);
    return point ? { latitude: point.latitude, longitude: point.longitude } : null;
  } catch {
    return null;
  }
}
