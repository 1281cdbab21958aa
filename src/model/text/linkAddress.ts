// Addresses as people type them. The card of a link is lenient with them.

const SCHEME = /^[a-z][a-z\d+.-]*:/i;
/** A name and a password may stand before the host, and browsers take a backslash for a slash. */
const HOST = /^[a-z][a-z\d+.-]*:\/\/(?:[^/\\?#]*@)?([^/\\?#:]*)/i;
const WEB_PAGE = /^https?:\/\/[^\s/?#]+\.[^\s/?#]/i;

/** normalizeUrl(' example.com/a ') // 'https://example.com/a' */
export function normalizeUrl(text: string): string {
  const address = text.trim();
  return !address || SCHEME.test(address) ? address : `https://${address}`;
}

/** domainOf('https://www.Example.com/a') // 'example.com' */
export function domainOf(text: string): string {
  const host = HOST.exec(normalizeUrl(text))?.[1];
  return host && !/\s/.test(host) ? host.replace(/^www\./i, '').toLowerCase() : text.trim();
}

/** Whether a browser is likely to open it. */
export const isWebUrl = (text: string): boolean => WEB_PAGE.test(normalizeUrl(text));
