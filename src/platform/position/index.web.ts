import type { Point, Position } from './types';

/** What was found out when the browser asked for leave is still right for what follows. */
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
  // A browser asks for leave only when it is to tell the position.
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
