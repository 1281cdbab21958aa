import type { ImportProposal } from '@/import/proposals/proposal';
import { proposalBlocks } from '@/import/proposals/proposalBlocks';
import type { LocationSegment, Millis, NoteTemplate, Segment } from '@/model/records';
import { after } from '@/platform/clock';
import { position } from '@/platform/position';

/** How long to search for places on the map while the user waits for the page. */
const LONGEST_WAIT: Millis = 4000;

/** The notes of the page. Places that are found in time get their position on the map. */
export const blocksForCreate = (proposal: ImportProposal): Promise<readonly NoteTemplate[]> =>
  Promise.all(
    proposalBlocks(proposal).map(async ({ title, segments }) => ({
      title,
      segments: await Promise.all(segments.map(onTheMap)),
    })),
  );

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
