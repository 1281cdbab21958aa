/**
 * Asks whoever holds the device to prove that it is theirs; true when they did. A place that has no
 * means to do so asks with `askInstead`. It never fails: an error counts as a refusal.
 */
export type Authenticate = (reason: string, askInstead: () => Promise<boolean>) => Promise<boolean>;

/** False only when the device is known to have neither a screen lock nor a fingerprint. */
export type HasScreenLock = () => Promise<boolean>;
