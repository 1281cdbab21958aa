import { useEffect } from 'react';
import { create } from 'zustand';
import type { TravelLeg } from '@/model/plans/travelLegs';
import { maps } from '@/platform/maps';

/**
 * The travel time of each way in minutes, null while it is being fetched. All timelines share this
 * cache.
 */
const useFetchedMinutes = create<Readonly<Record<string, number | null>>>(() => ({}));

const legKey = ({ origin, destination, mode }: TravelLeg) =>
  `${origin.latitude},${origin.longitude}>${destination.latitude},${destination.longitude}:${mode}`;

function fetchMinutes(leg: TravelLeg): void {
  const key = legKey(leg);
  if (key in useFetchedMinutes.getState()) return;
  useFetchedMinutes.setState({ [key]: null });
  void maps
    .eta(leg.origin, leg.destination, leg.mode === 'walk')
    .then((minutes) => useFetchedMinutes.setState({ [key]: minutes }));
}

/**
 * How long the way takes, once that is known. Each way is fetched once per run of the application.
 */
export function useTravelMinutes(leg: TravelLeg): number | null {
  const key = legKey(leg);
  // biome-ignore lint/correctness/useExhaustiveDependencies: The key says which way it is.
  useEffect(() => fetchMinutes(leg), [key]);
  return useFetchedMinutes((minutes) => minutes[key] ?? null);
}
