import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';
import type { Splash } from './types';

const ignore = () => {};

export const splash: Splash = {
  hold: () => void preventAutoHideAsync().catch(ignore),
  lift: () => void hideAsync().catch(ignore),
};
