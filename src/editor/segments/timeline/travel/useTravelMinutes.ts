import { useEffect } from 'react';
import { create } from 'zustand';
import type { TravelLeg } from '@/model/plans/travelLegs';
import { maps } from '@/platform/maps';

/** What was answered for each way, and null while it is asked. Every timeline shares it. */
const useAnswers = create<Readonly<Record<string, number | null>>>(() => ({}));

const keyOf = ({ origin, destination, mode }: TravelLeg) =>
  `${origin.latitude},${origin.longitude}>${destination.latitude},${destination.longitude}:${mode}`;

function ask(leg: TravelLeg): void {
  const key = keyOf(leg);
  if (key in useAnswers.getState()) return;
  useAnswers.setState({ [key]: null });
  void maps
    .eta(leg.origin, leg.destination, leg.mode === 'walk')
    .then((minutes) => useAnswers.setState({ [key]: minutes }));
}

/** How long the way takes, once that is known. It is asked once for as long as the application runs. */
export function useTravelMinutes(leg: TravelLeg): number | null {
  const key = keyOf(leg);
  // biome-ignore lint/correctness/useExhaustiveDependencies: The key says which way it is.
  useEffect(() => ask(leg), [key]);
  return useAnswers((answers) => answers[key] ?? null);
}
