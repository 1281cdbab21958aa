/**
 * Asks whoever holds the device to prove that it is theirs; true when they did. A place that has no
 * means to do so asks with `askInstead`. It never fails: an error counts as a refusal. Whoever was asked
 * before and hasn't answered no longer can.
 */
export type Authenticate = (reason: string, askInstead: () => Promise<boolean>) => Promise<boolean>;

/** False only when the device is known to have neither a screen lock nor a fingerprint. */
export type HasScreenLock = () => Promise<boolean>;

/** How the device knows its owner, or null where it can't tell who holds it. */
export type OwnerProof = 'face' | 'fingerprint' | 'screen lock' | null;
export type FindOwnerProof = () => Promise<OwnerProof>;
