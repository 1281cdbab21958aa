import type { Point, Position } from './types';

/** Reuses a position for a minute: `allow` has to read it, and `here` mostly follows at once. */
const READING = { maximumAge: 60_000, timeout: 20_000 };

const read = () =>
  new Promise<Point>((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
      reject,
      READING,
    );
  });

const isRefusal = (error: unknown) =>
  error instanceof GeolocationPositionError && error.code === error.PERMISSION_DENIED;

export const position: Position = {
  findsPlaces: false,
  // The browser only asks the user for permission when the position is read.
  allow: () =>
    read().then(
      () => true,
      (error) => !isRefusal(error),
    ),
  here: read,
  lastKnown: async () => null,
  find: async () => [],
  addressAt: async () => null,
};
