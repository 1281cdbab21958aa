/**
 * A part of an address without percent encoding, or unchanged when its encoding is broken.
 *
 *     decodeAddress('my%20list.pdf') // 'my list.pdf'
 */
export function decodeAddress(written: string): string {
  try {
    return decodeURIComponent(written);
  } catch {
    return written;
  }
}
