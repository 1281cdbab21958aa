/**
 * Resolves after all waiting events were handled. Await it in long work, so that the application stays
 * responsive.
 */
export type NextTurn = () => Promise<void>;
