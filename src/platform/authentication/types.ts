/**
 * Asks the person with the device to prove that it is theirs, and resolves to whether they did. A platform that
 * can't do that calls `askInstead`. Never rejects: an error counts as false. Cancels an earlier request.
 */
export type Authenticate = (reason: string, askInstead: () => Promise<boolean>) => Promise<boolean>;

/** False only if the device certainly has neither a screen lock nor a fingerprint. */
export type HasScreenLock = () => Promise<boolean>;

/** How the device recognises its owner; null if it can't. */
export type OwnerProof = 'face' | 'fingerprint' | 'screen lock' | null;
export type FindOwnerProof = () => Promise<OwnerProof>;
