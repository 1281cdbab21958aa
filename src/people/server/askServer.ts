import { after } from '@/platform/clock';

/** Even the largest note takes less on a slow connection. */
const LONGEST_ANSWER_MS = 30_000;
const NEXT_TRY_MS = 2000;

/**
 * The `fetch` of the server's client library. The library must refresh its token every hour before it sends anything
 * else. Without a network it would give up on that, and wait another minute after the network returns. So here the
 * request for a token is repeated until it gets through.
 */
export const askServer: typeof fetch = async (input, options) => {
  const refreshesToken = String(input).includes('grant_type=refresh_token');
  for (;;) {
    try {
      return await askOnce(input, options);
    } catch (error) {
      if (!refreshesToken) throw error;
      await new Promise<void>((resolve) => after(NEXT_TRY_MS, resolve));
    }
  }
};

async function askOnce(...[input, options]: Parameters<typeof fetch>): Promise<Response> {
  const timeout = new AbortController();
  const cancel = after(LONGEST_ANSWER_MS, () => timeout.abort());
  try {
    const response = await fetch(input, { signal: timeout.signal, ...options });
    // Not the server, but the login page of a hotel's network, for example. As a response it could sign the user out.
    if (response.headers.get('content-type')?.startsWith('text/html')) {
      throw new TypeError('Failed to fetch: this is not the server');
    }
    return response;
  } catch (error) {
    throw timeout.signal.aborted ? new TypeError('Failed to fetch: no answer in time') : error;
  } finally {
    cancel();
  }
}
