import type { Authenticate, FindOwnerProof, HasScreenLock } from './types';

// A page can't use the computer's own lock.
export const authenticate: Authenticate = (_reason, askInstead) => askInstead();

export const hasScreenLock: HasScreenLock = async () => true;

export const findOwnerProof: FindOwnerProof = async () => null;
