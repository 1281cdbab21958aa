/** An event that may be answered with a playful toast. `pickFun` decides whether it is. */
export type FunEvent = {
  /** The event's kind. If `once`, it may end in a day or an id, as 'early:2026-03-05', to come once for each. */
  readonly key: string;
  readonly message: string;
  /** Whether it is shown only once ever. Others may return, but have to wait their turn. */
  readonly once: boolean;
  readonly milestone?: true;
  /** Shows confetti instead of a message. */
  readonly confetti?: true;
};
