import type { GoOnIn } from './goOnInType';

/** Nothing to focus on a phone: the user taps a result. */
export const goOnIn: GoOnIn = () => {};
