import type { IgnoreClick } from './types';

/** Not needed on a phone, where a press belongs to the control on which it began. */
export const ignoreClick: IgnoreClick = () => {};
