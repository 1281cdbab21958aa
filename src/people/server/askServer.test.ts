import { createClient } from '@supabase/supabase-js';
import { afterEach, expect, it, vi } from 'vitest';
import { askServer } from './askServer';
import { plainError } from './plainError';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const whenAborted = (signal: AbortSignal | undefined, fail: (reason: unknown) => void) =>
  signal?.addEventListener('abort', () => fail(signal.reason));

it.each<[string, (signal?: AbortSignal) => Promise<Response>]>([
  ['no answer', (signal) => new Promise((_, reject) => whenAborted(signal, reject))],
  [
    'an answer that breaks off',
    async (signal) => {
      const body = new ReadableStream({
        start: (rest) => whenAborted(signal, rest.error.bind(rest)),
      });
      return new Response(body, { headers: { 'content-type': 'application/json' } });
    },
  ],
])('gives up on %s, and says that it can’t reach the server', async (_, answer) => {
  vi.useFakeTimers();
  vi.stubGlobal('fetch', (_: string, { signal }: { signal?: AbortSignal }) => answer(signal));
  // Through the client library, which passes its own options.
  const client = createClient('https://share.example', 'key', {
    auth: { persistSession: false, autoRefreshToken: false },
    db: { retry: false },
    global: { fetch: askServer },
  });
  let message: string | undefined;
  void client
    .from('profiles')
    .select()
    .then(({ error }) => {
      message = error?.message;
    });
  await vi.advanceTimersByTimeAsync(3 * 60_000);
  expect(message).toBeDefined();
  expect(plainError(message)).toContain('Couldn’t reach');
});
