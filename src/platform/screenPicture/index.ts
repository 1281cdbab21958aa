import { allowScreenCaptureAsync, preventScreenCaptureAsync } from 'expo-screen-capture';
import type { ForbidPictures } from './types';

export const forbidPictures: ForbidPictures = (key, forbidden) => {
  const change = forbidden ? preventScreenCaptureAsync : allowScreenCaptureAsync;
  change(key).catch(() => {});
};
