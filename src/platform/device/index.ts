import { Platform } from 'react-native';
import type { Device } from './types';

// Some phones have an empty model or release.
const { Model, Release, Version } = Platform.constants as {
  Model?: string;
  Release?: string;
  Version?: number;
};

export const device: Device = {
  name: Model || 'Android phone',
  system: `Android ${Release || Version}`,
  hasHomeScreen: true,
  hasTouch: true,
  itself: 'your phone',
  place: 'on this phone',
  placeName: 'On this phone',
  permissions: 'in Settings',
};
