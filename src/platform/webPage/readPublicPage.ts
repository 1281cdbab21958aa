import { isPublicAddress } from '@/model/text/isPublicAddress';

/** A page says what it is in its head. */
const LONGEST_PAGE = 200_000;
const MOST_REDIRECTS = 5;

/** One request that follows no redirect by itself. */
type Request = (address: string) => Promise<Response>;

/** Goes where an address leads, looking at every step whether it leads off the internet. */
export async function readPublicPage(address: string, request: Request): Promise<string | null> {
  let next = address;
  for (let steps = 0; steps <= MOST_REDIRECTS && isPublicAddress(next); steps += 1) {
    const response = await request(next);
    const target = response.headers.get('location');
    if (response.status < 300 || response.status > 399 || !target) return readBeginning(response);
    await response.body?.cancel();
    next = new URL(target, next).href;
  }
  return null;
}

async function readBeginning({ ok, headers, body }: Response): Promise<string | null> {
  const isPage = headers.get('content-type')?.includes('html');
  const reader = body?.getReader();
  if (!ok || !isPage || !reader) {
    await reader?.cancel();
    return null;
  }
  const decoder = new TextDecoder();
  let text = '';
  while (text.length < LONGEST_PAGE) {
    const { done, value } = await reader.read();
    if (done) return text;
    text += decoder.decode(value, { stream: true });
  }
  await reader.cancel();
  return text.slice(0, LONGEST_PAGE);
}
