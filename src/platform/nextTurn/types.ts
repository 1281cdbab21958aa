/** Ends once everything that waited had its turn, so that long work doesn't stop the application. */
export type NextTurn = () => Promise<void>;
