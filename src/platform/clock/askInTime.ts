import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';

/**
 * Sends a request and aborts it when its answer takes too long. `fetch` has no time limit, and resolves before the
 * body has arrived. So the body has a limit of its own: the connection may break off there, too.
 */
export async function askInTime(
  send: (signal: AbortSignal) => Promise<Response>,
  { answer, body }: { readonly answer: Millis; readonly body: Millis },
): Promise<Response> {
  const limiter = new AbortController();
  const abort = () => limiter.abort(new TypeError('Failed to fetch: no answer in time'));
  const cancel = after(answer, abort);
  try {
    const response = await send(limiter.signal);
    // Once the body has arrived, this does nothing.
    after(body, abort);
    return response;
  } catch (error) {
    // A phone's `fetch` rejects with an error of its own.
    throw limiter.signal.aborted ? limiter.signal.reason : error;
  } finally {
    cancel();
  }
}
