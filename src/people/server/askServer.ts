import { isText } from '@/model/exchange/checkValues';
import type { Millis } from '@/model/records';
import { pause } from '@/platform/clock';
import { askInTime } from '@/platform/clock/askInTime';

const LONGEST_ANSWER_MS: Millis = 30_000;
/** Many large pages may arrive in one answer. */
const LONGEST_BODY_MS: Millis = 2 * 60_000;
/** In characters per millisecond. A large note takes longer than `LONGEST_ANSWER_MS` on a slow connection. */
const SLOWEST_UPLOAD = 20;
const NEXT_TRY_MS: Millis = 2000;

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
      await pause(NEXT_TRY_MS);
    }
  }
};

async function askOnce(...[input, options]: Parameters<typeof fetch>): Promise<Response> {
  const size = isText(options?.body) ? options.body.length : 0;
  // `signal` comes last, because the library always passes one that is undefined.
  const send = (signal: AbortSignal) => fetch(input, { ...options, signal });
  const answer = LONGEST_ANSWER_MS + size / SLOWEST_UPLOAD;
  const response = await askInTime(send, { answer, body: LONGEST_BODY_MS });
  // Not the server, but the login page of a hotel's network, for example. As a response it could sign the user out.
  if (response.headers.get('content-type')?.startsWith('text/html')) {
    throw new TypeError('Failed to fetch: this is not the server');
  }
  return response;
}
