import type { Place } from '@/model/notes/makeBlock';
import { pageBlocks } from '@/model/pages/pages';
import type { NoteData } from '@/model/records';
import { maps } from '@/platform/maps';
import { position } from '@/platform/position';
import type { Point } from '@/platform/position/types';
import { shortAddress } from './describePlace';
import { isNamedLike } from './isNamedLike';

/**
 * The point around which a page's places are searched: the first place on the page, else the
 * phone's last position.
 */
export async function scanCentre(data: NoteData, pageId: string): Promise<Point | null> {
  for (const segment of pageBlocks(data, pageId).flatMap((block) => block.segments)) {
    if (segment.type !== 'location') continue;
    const { latitude, longitude } = segment;
    if (latitude !== undefined && longitude !== undefined) return { latitude, longitude };
  }
  return position.lastKnown().catch(() => null);
}

export type FoundPlace = {
  readonly place: Place;
  /** The place has the name that was searched for. */
  readonly isSure: boolean;
};

/** Looks a name up. Null when there is no such place, and when the request fails. */
export async function findPlace(name: string, near: Point | null): Promise<FoundPlace | null> {
  try {
    const listed = await maps.search(name, near);
    if (listed) {
      const [place] = listed;
      return place ? { place, isSure: isNamedLike(name, `${place.name}, ${place.address}`) } : null;
    }
    const [point] = await position.find(name);
    if (!point) return null;
    const { latitude, longitude, found } = point;
    const address = shortAddress(await position.addressAt(point).catch(() => null));
    return {
      place: { name, address, latitude, longitude },
      isSure: isNamedLike(name, `${found}, ${address}`),
    };
  } catch {
    return null;
  }
}
