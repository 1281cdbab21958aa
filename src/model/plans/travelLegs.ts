import type { TimelineRow } from '@/model/records';
import { findNamedPlace } from '@/model/text/placesInText';
import { showTime } from '@/model/time/clockTime';
import { durationText } from './durationText';
import { clockTimeAt, rowMinutes } from './timelineMinutes';

const EARTH_DIAMETER = 12_742_000;
/** Places closer than this many metres count as one. */
const MIN_LEG = 50;
const MAX_WALK = 1000;
/** Rows more minutes apart than this are not one journey. */
const MAX_GAP = 720;
const SHORT_WALK_MINUTES = 10;
const SPARE_MINUTES = 5;

export type PlacePoint = {
  readonly name: string;
  readonly latitude: number;
  readonly longitude: number;
};

/** The way from the place of one row to that of a later one. */
export type TravelLeg = {
  /** The row it starts after; -1 when the first row is on the way from here. */
  readonly from: number;
  readonly to: number;
  readonly origin: PlacePoint;
  readonly destination: PlacePoint;
  /** Minutes of the day, beyond 1440 after midnight. */
  readonly arrive: number;
  readonly mode: 'walk' | 'drive';
  readonly metres: number;
};

type Stop = { readonly index: number; readonly at: number; readonly place: PlacePoint | null };

/** The rows that have a time, each with the place it names. */
function stopsOf(
  rows: readonly TimelineRow[],
  places: readonly PlacePoint[],
  after?: string,
): Stop[] {
  const minutes = rowMinutes(rows, after);
  return rows.flatMap((row, index) => {
    const at = minutes[index] ?? null;
    return at === null ? [] : { index, at, place: findNamedPlace(row.text, places) };
  });
}

const hasPlace = (stop: Stop): stop is Stop & { readonly place: PlacePoint } => stop.place !== null;

function makeLeg(
  from: number,
  origin: PlacePoint,
  { index, at, place }: Stop & { readonly place: PlacePoint },
): TravelLeg {
  const metres = distanceMetres(origin, place);
  const mode = metres < MAX_WALK ? 'walk' : 'drive';
  return { from, to: index, origin, destination: place, arrive: at, mode, metres };
}

/** The ways between rows at different places. */
export function leaveByLegs(
  rows: readonly TimelineRow[],
  places: readonly PlacePoint[],
  after?: string,
): TravelLeg[] {
  const stops = stopsOf(rows, places, after).filter(hasPlace);
  return stops.flatMap((stop, index) => {
    const before = stops[index - 1];
    if (!before || before.place === stop.place) return [];
    const gap = stop.at - before.at;
    if (gap <= 0 || gap > MAX_GAP) return [];
    const leg = makeLeg(before.index, before.place, stop);
    return leg.metres < MIN_LEG ? [] : leg;
  });
}

/** The way from where the user is to the next place; `now` is the minute of the day. */
export function legFromHere(
  origin: PlacePoint,
  rows: readonly TimelineRow[],
  places: readonly PlacePoint[],
  now: number,
  after?: string,
): TravelLeg | null {
  const next = stopsOf(rows, places, after)
    .filter(hasPlace)
    .find((stop) => stop.at > now);
  return next ? makeLeg(next.index - 1, origin, next) : null;
}

/** The row to which a place should be added so that a way can be shown. */
export function leaveByHint(
  rows: readonly TimelineRow[],
  places: readonly PlacePoint[],
  after?: string,
): number | null {
  if (places.length === 0) return null;
  const stops = stopsOf(rows, places, after);
  const beforePlace = stops.find((stop, index) => !stop.place && stops[index + 1]?.place);
  if (beforePlace) return beforePlace.index;
  if (stops.length < 2 || stops.filter(hasPlace).length >= 2) return null;
  return stops.find((stop) => !stop.place)?.index ?? null;
}

function distanceMetres(a: PlacePoint, b: PlacePoint): number {
  const radians = (degrees: number) => (degrees * Math.PI) / 180;
  const halfSine = (degrees: number) => Math.sin(radians(degrees) / 2) ** 2;
  const haversine =
    halfSine(b.latitude - a.latitude) +
    Math.cos(radians(a.latitude)) *
      Math.cos(radians(b.latitude)) *
      halfSine(b.longitude - a.longitude);
  return EARTH_DIAMETER * Math.asin(Math.min(1, Math.sqrt(haversine)));
}

/**
 * The texts for a leg that takes `travelMinutes`. A short walk has no time to leave by.
 *
 *     leaveByText(leg, 23) // { travel: '23 min drive', leaveBy: 'leave by 6:30' }
 */
export function leaveByText(
  leg: TravelLeg,
  travelMinutes: number,
): { readonly travel: string; readonly leaveBy: string | null } {
  const minutes = Math.max(1, Math.round(travelMinutes));
  const travel = `${durationText(minutes)} ${leg.mode}`;
  if (leg.mode === 'walk' && minutes <= SHORT_WALK_MINUTES) {
    return { travel: `${travel} to ${leg.destination.name}`, leaveBy: null };
  }
  const latest = leg.arrive - minutes - SPARE_MINUTES;
  const time = showTime(clockTimeAt(Math.floor(latest / 5) * 5));
  return { travel, leaveBy: `leave by ${time.replace(/ [AP]M$/, '')}` };
}

/** '430 m', '1.2 km' or '12 km' */
export function distanceText(metres: number): string {
  if (metres < 1000) return `${Math.round(metres / 10) * 10} m`;
  return `${(metres / 1000).toFixed(metres < 10_000 ? 1 : 0)} km`;
}

/** A link that shows the way in a maps application or the browser. */
export function directionsUrl({ origin, destination, mode }: TravelLeg): string {
  const point = ({ latitude, longitude }: PlacePoint) => `${latitude},${longitude}`;
  const travelMode = mode === 'walk' ? 'walking' : 'driving';
  return `https://www.google.com/maps/dir/?api=1&origin=${point(origin)}&destination=${point(destination)}&travelmode=${travelMode}`;
}
