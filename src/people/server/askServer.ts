import { after } from '@/platform/clock';

/** The largest note takes less on a bad line. */
const LONGEST_ANSWER_MS = 30_000;
const NEXT_TRY_MS = 2000;

/**
 * Asks the server, for the package that speaks with it. Who is signed in has to be proven anew each hour,
 * and nothing else goes before that. Left to itself, the package gives up on it without a network, and
 * waits a minute when there is one again. So this question waits for the network instead.
 */
export const askServer: typeof fetch = async (input, options) => {
  const isProof = String(input).includes('grant_type=refresh_token');
  for (;;) {
    try {
      return await askOnce(input, options);
    } catch (error) {
      if (!isProof) throw error;
      await new Promise<void>((resolve) => after(NEXT_TRY_MS, resolve));
    }
  }
};

async function askOnce(...[input, options]: Parameters<typeof fetch>): Promise<Response> {
  const patience = new AbortController();
  const cancel = after(LONGEST_ANSWER_MS, () => patience.abort());
  try {
    const response = await fetch(input, { signal: patience.signal, ...options });
    // A page that somebody else puts in its place, such as a hotel's. As an answer, it could sign the user out.
    if (response.headers.get('content-type')?.startsWith('text/html')) {
      throw new TypeError('Failed to fetch: this is not the server');
    }
    return response;
  } catch (error) {
    throw patience.signal.aborted ? new TypeError('Failed to fetch: no answer in time') : error;
  } finally {
    cancel();
  }
}
