import type { Millis } from '@/model/records';

/**
 * Resolves to how long a button should stay that normally disappears after `ms`. Some users need longer to find and
 * press it, and say so in the system's settings.
 */
export type TimeToAct = (ms: Millis) => Promise<Millis>;
