import { isPublicAddress } from '@/model/text/isPublicAddress';

const MOST_REDIRECTS = 5;

/** One request that follows no redirect by itself. */
export type Request = (address: string) => Promise<Response>;

/**
 * Some routers answer to names of the internet, and no list has them all. But none has a certificate for
 * such a name: asked securely, it can't be who it says, and is told nothing.
 */
const securely = (address: string) => address.replace(/^http:/i, 'https:');

/**
 * Goes where an address leads, looking at every step whether it leads off the internet. What comes
 * back is the answer at the end of the way, or the redirect that isn't followed; null when the address
 * itself is none that anyone can open.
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
