import { ImportError } from './importDoc';

/** What the user is told: the reader's own sentence, or the screen's for a failure without one. */
export const failMessage = (error: unknown, otherwise: string): string =>
  error instanceof ImportError ? error.message : otherwise;

/** Whether the user stopped it, and needs no message. */
export const isStopped = (error: unknown): boolean =>
  error instanceof Error && error.name === 'AbortError';
