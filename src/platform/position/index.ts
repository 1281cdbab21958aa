import {
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  LocationAccuracy,
  requestForegroundPermissionsAsync,
  reverseGeocodeAsync,
} from 'expo-location';
import { Location } from 'expo-location/next';
import type { Position } from './types';

const isAllowed = async () => (await getForegroundPermissionsAsync()).granted;

export const position: Position = {
  findsPlaces: true,
  allow: async () => (await isAllowed()) || (await requestForegroundPermissionsAsync()).granted,
  here: async () => (await getCurrentPositionAsync({ accuracy: LocationAccuracy.Balanced })).coords,
  lastKnown: async () => {
    if (!(await isAllowed())) return null;
    return (await getLastKnownPositionAsync())?.coords ?? null;
  },
  find: async (text) => {
    // The package's older function finds only one place for each name.
    const places = await Location.geocode(text);
    return places.map(({ coordinates, name, formattedAddress }) => ({
      latitude: coordinates.latitude,
      longitude: coordinates.longitude,
      found: [name, formattedAddress].filter(Boolean).join(', '),
    }));
  },
  addressAt: async ({ latitude, longitude }) =>
    (await reverseGeocodeAsync({ latitude, longitude }))[0] ?? null,
};
