import { plainError } from './server/plainError';

/**
 * Resolves to all functions for sharing. Browsers fetch their code with the first call, so users who share nothing
 * never load it.
 *
 *     const { signOut } = await withPeople();
 */
export const withPeople = async () => {
  const { onThisDevice } = await import('./people').catch(() => {
    throw new Error(plainError('network'));
  });
  return onThisDevice;
};
