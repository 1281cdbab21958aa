import type { IgnoreClick } from './types';

/** A phone's press ends with the control it began on. */
export const ignoreClick: IgnoreClick = () => {};
