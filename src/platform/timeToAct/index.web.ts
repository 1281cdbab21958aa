import type { TimeToAct } from './types';

/** Browsers don't know this setting. There, Ctrl+Z undoes the same for longer. */
export const timeToAct: TimeToAct = async (ms) => ms;
