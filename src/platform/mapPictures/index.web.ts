import type { MapPictures } from './types';

export const mapPictures: MapPictures = {
  drawsMaps: false,
  find: () => null,
  keep: async () => {},
  clear: () => {},
};
