/**
 * A piece of an address as a person would write it, or as it stands when that can't be told.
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
