/**
 * The code in a link from a sign-in e-mail. A link with a token is refused: an attacker could have sent it, to make the
 * user share from the attacker's account.
 *
 *     signInLinkCode('vellumary://auth-callback?code=4f9a31c0') // '4f9a31c0'
 */
export function signInLinkCode(link: string): string | null {
  if (/[#&?](?:access|refresh)_token=/.test(link)) return null;
  const [, query = ''] = /^[^?#]*\?([^#]*)/.exec(link) ?? [];
  return /(?:^|&)code=([\w-]{6,200})(?=&|$)/.exec(query)?.[1] ?? null;
}
