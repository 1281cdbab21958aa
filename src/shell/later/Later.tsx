import { lazy, Suspense, useState } from 'react';
import { Platform } from 'react-native';

type Screens = typeof import('./screens');

let fetched: Screens | undefined;

/** Phones load the module synchronously. Browsers have it once it was fetched. */
const screens = (): Screens | undefined => (Platform.OS === 'web' ? fetched : require('./screens'));

export async function fetchScreens(): Promise<Screens> {
  fetched ??= await import('./screens');
  return fetched;
}

/**
 * Renders a lazy screen for its route. Browsers fetch all of these once the first screen is quiet, which is usually
 * before the user opens one.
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
