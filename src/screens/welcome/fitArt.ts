/** The smallest scale of a picture that is still clear. With less room, its page scrolls. */
export const SMALLEST = 0.55;

type Heights = { readonly room: number; readonly art: number; readonly words: number };

/**
 * How large a picture is drawn, so that it fits above its words:
 *
 *     fitArt({ room: 500, art: 300, words: 260 }) // 0.8
 */
export function fitArt({ room, art, words }: Heights, largest = 1): number {
  if (!room || !art) return 1;
  return Math.min(largest, Math.max(SMALLEST, (room - words) / art));
}
