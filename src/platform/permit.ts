declare const granted: unique symbol;

/**
 * Proof that no locked notes leave without the owner's consent. Every function that passes notes to another
 * application, account or person takes a permit as its last argument, so a caller that never asked doesn't
 * compile. Callers get one from `askPermit`, which asks the owner if something is locked.
 */
export type Permit = { readonly [granted]: true };

/** Why no question is needed. The reason must be true where `grantPermit` is called. */
type Reason =
  | 'nothing in it is locked'
  | 'the owner agreed'
  | 'locked pages are left out'
  | 'the user reads it on the screen';

export const grantPermit = (_because: Reason): Permit => ({}) as Permit;
