import { isPublicAddress } from '@/model/text/isPublicAddress';

const MOST_REDIRECTS = 5;

/** Sends one request. It must not follow redirects by itself. */
export type Request = (address: string) => Promise<Response>;

/**
 * Always uses HTTPS. Some routers in a home network answer to public names, and there is no complete list of
 * them. But they have no valid certificate for such a name, so the request fails before it sends anything.
 */
const securely = (address: string) => address.replace(/^http:/i, 'https:');

/**
 * Follows redirects, but only to public addresses, never into a private network. Resolves to the last
 * response, which is a redirect if that wasn't followed, or to null if the address itself isn't public.
 */
export async function followPublicly(address: string, request: Request): Promise<Response | null> {
  if (!isPublicAddress(address)) return null;
  let next = address;
  for (let redirects = 0; ; redirects += 1) {
    const response = await request(securely(next));
    const target = response.headers.get('location');
    if (response.status < 300 || response.status > 399 || !target) return response;
    next = URL.canParse(target, next) ? new URL(target, next).href : '';
    if (redirects === MOST_REDIRECTS || !isPublicAddress(next)) return response;
    await response.body?.cancel();
  }
}
