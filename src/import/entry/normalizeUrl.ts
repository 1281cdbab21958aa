const WEB_RE = /^https?:\/\//i;
/** "example.com/pie", as people type it. */
const BARE_HOST_RE = /^[\w-]+(?:\.[\w-]+)+(?:\/\S*)?$/;

/**
 * The address that a typed or copied text is; null for any other text.
 *
 *     normalizeUrl(' Example.com/pie ') // 'https://example.com/pie'
 */
export function normalizeUrl(typed: string): string | null {
  const text = typed.trim();
  const address = WEB_RE.test(text) ? text : BARE_HOST_RE.test(text) ? `https://${text}` : '';
  if (!URL.canParse(address)) return null;
  const { href, hostname } = new URL(address);
  return hostname.includes('.') ? href : null;
}
