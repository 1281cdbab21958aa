/** A moment that deserves a playful word, whether or not it gets one. */
export type FunEvent = {
  /** For an event that comes once it may name a day or a thing, and then comes once for each. */
  readonly key: string;
  readonly message: string;
  /** It is shown once and then never again; any other has to wait its turn. */
  readonly once: boolean;
  readonly milestone?: true;
  /** Thrown in place of a message. */
  readonly confetti?: true;
};
