import { lazy, Suspense, useState } from 'react';
import { Platform } from 'react-native';

type Screens = typeof import('./screens');

let fetched: Screens | undefined;

/** A phone has all files at hand. */
const screens = (): Screens | undefined => (Platform.OS === 'web' ? fetched : require('./screens'));

export async function fetchScreens(): Promise<Screens> {
  fetched ??= await import('./screens');
  return fetched;
}

/**
 * A screen that nobody sees at the start, for its route. The browser starts without it, and fetches it as
 * soon as it has time: before most people open one.
 */
export function Later({ screen }: { screen: keyof Screens }) {
  const [Screen] = useState(
    () => screens()?.[screen] ?? lazy(async () => ({ default: (await fetchScreens())[screen] })),
  );
  return (
    <Suspense>
      <Screen />
    </Suspense>
  );
}
