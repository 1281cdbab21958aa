declare const granted: unique symbol;

/**
 * Proof that no lock is passed by. Every function that hands notes to another application, account or
 * person takes a permit as its last argument, so a caller that never asked doesn't compile. Callers get
 * theirs from `askPermit`, which asks the owner where a lock demands it.
 */
export type Permit = { readonly [granted]: true };

/** Why something may leave. Each reason has to hold where it is given. */
type Reason =
  | 'nothing in it is locked'
  | 'the owner agreed'
  | 'locked pages are left out'
  | 'the user reads it on the screen';

export const grantPermit = (_because: Reason): Permit => ({}) as Permit;
