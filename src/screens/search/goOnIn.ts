import type { GoOnIn } from './goOnInType';

/** On a phone the finger goes on. */
export const goOnIn: GoOnIn = () => {};
