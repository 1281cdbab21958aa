import type { OnBroughtPhoto } from './types';

/** Never called on a phone, where photos come from the camera and the gallery. */
export const onBroughtPhoto: OnBroughtPhoto = () => () => {};
