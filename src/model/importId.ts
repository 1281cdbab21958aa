/**
 * The id of an imported note or page: two hashes of its key. It must never change, or what was
 * imported before would come again.
 *
 *     importId('abc') // 'imp7aigaz22ci'
 */
export function importId(key: string): string {
  let first = 2166136261;
  let second = 0;
  for (let at = 0; at < key.length; at++) {
    const unit = key.charCodeAt(at);
    first = Math.imul(first ^ unit, 16777619);
    second = (Math.imul(second, 31) + unit) | 0;
  }
  return `imp${(first >>> 0).toString(36)}${(second >>> 0).toString(36)}`;
}
