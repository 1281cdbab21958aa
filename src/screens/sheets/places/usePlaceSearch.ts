import { useEffect, useState } from 'react';
import type { Place } from '@/model/notes/makeBlock';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { position } from '@/platform/position';
import type { NamedPoint } from '@/platform/position/types';
import { describePlace } from './describePlace';

const SHORTEST = 3;
const MOST = 5;
/** Debounce: how long typing must pause before a search is sent. */
const PAUSE_MS: Millis = 450;

type PlaceSearch = {
  readonly places: readonly Place[];
  readonly busy: boolean;
  /** Why there is no result. */
  readonly message: string | null;
};

const IDLE: PlaceSearch = { places: [], busy: false, message: null };
const fail = (message: string): PlaceSearch => ({ ...IDLE, message });

/**
 * The places that match the text. In the browser, which can't look places up, the text itself is
 * the only result.
 */
export function usePlaceSearch(text: string): PlaceSearch {
  const query = text.trim();
  const [search, setSearch] = useState(IDLE);

  useEffect(() => {
    if (!position.findsPlaces) return;
    if (query.length < SHORTEST) {
      setSearch((now) => ({ ...now, places: [], busy: false }));
      return;
    }
    let outdated = false;
    const show = (found: PlaceSearch) => {
      if (!outdated) setSearch(found);
    };
    const cancel = after(PAUSE_MS, () => {
      setSearch((now) => ({ ...now, busy: true, message: null }));
      find(query).then(show, () =>
        show(fail('Place search needs a connection. Try again when you’re online.')),
      );
    });
    return () => {
      outdated = true;
      cancel();
    };
  }, [query]);

  if (position.findsPlaces) return search;
  return query.length < SHORTEST ? IDLE : { ...IDLE, places: [{ name: query, address: '' }] };
}

async function find(query: string): Promise<PlaceSearch> {
  if (!(await position.allow())) {
    return fail('Location permission is needed to search places on Android.');
  }
  const points = (await position.find(query)).slice(0, MOST);
  if (points.length === 0) return fail('No places found.');
  const describe = async ({ latitude, longitude }: NamedPoint): Promise<Place> => {
    const there = await position.addressAt({ latitude, longitude }).catch(() => null);
    return { ...describePlace(there, query), latitude, longitude };
  };
  return { ...IDLE, places: await Promise.all(points.map(describe)) };
}
