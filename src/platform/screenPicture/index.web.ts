import type { ForbidPictures } from './types';

// A page can't prevent screenshots.
export const forbidPictures: ForbidPictures = () => {};
