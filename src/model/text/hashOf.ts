// Numbers below 2^32 that are always the same for the same text. Stored ids and documents depend on them, so these
// functions must never change.

/** `hashOf('abc')` is 96354. Another start or factor gives the text another number. */
export function hashOf(text: string, start = 0, factor = 31): number {
  let hash = start;
  for (let at = 0; at < text.length; at += 1) {
    hash = (Math.imul(hash, factor) + text.charCodeAt(at)) | 0;
  }
  return hash >>> 0;
}

/** The hash FNV-1a, over the text's UTF-16 units. */
export function fnv1a(text: string): number {
  let hash = 0x811c9dc5;
  for (let at = 0; at < text.length; at += 1) {
    hash = Math.imul(hash ^ text.charCodeAt(at), 0x01000193);
  }
  return hash >>> 0;
}
