import type { OnBroughtPhoto } from './types';

/** A phone has its own ways: the camera, and the photos it knows. */
export const onBroughtPhoto: OnBroughtPhoto = () => () => {};
