import { plainError } from './server/plainError';

/**
 * All that people do with each other through the server. A browser fetches it with its first use, so that
 * whoever shares nothing starts without it.
 *
 *     const { signOut } = await withPeople();
 */
export const withPeople = async () => {
  const { onThisDevice } = await import('./people').catch(() => {
    throw new Error(plainError('network'));
  });
  return onThisDevice;
};
