import type { ForbidPictures } from './types';

// A browser has no say in what is pictured of its window.
export const forbidPictures: ForbidPictures = () => {};
