import { ImportError } from './importDoc';

/** The message for the user: the reader's own one, or the screen's if it has none. */
export const failMessage = (error: unknown, otherwise: string): string =>
  error instanceof ImportError ? error.message : otherwise;

/** Whether the user stopped it, and needs no message. */
export const isStopped = (error: unknown): boolean =>
  error instanceof Error && error.name === 'AbortError';
