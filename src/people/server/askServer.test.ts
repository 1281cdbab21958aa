import { afterEach, expect, it, vi } from 'vitest';
import { askServer } from './askServer';
import { plainError } from './plainError';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('waits half a minute for an answer, and says then that it can’t reach the server', async () => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', (_: string, { signal }: { signal: AbortSignal }) => {
    return new Promise((_, reject) => {
      signal.addEventListener('abort', () => reject(signal.reason));
    });
  });
  const outcome = askServer('https://share.example/rest/v1/profiles').catch(
    ({ message }) => message,
  );
  await vi.advanceTimersByTimeAsync(30_000);
  expect(plainError(await outcome)).toContain('Couldn’t reach');
});
