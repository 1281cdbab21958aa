import { itemInfo } from '@/model/game/items';
import { seedById } from '@/model/game/seeds';
import { howMany } from '@/model/text/howMany';

/** The plural of an item in a sentence. Most items' names are plurals already. */
export function manyOf(itemId: string): string {
  const name = itemInfo(itemId).name.toLowerCase();
  if (!isNamedInSingular(itemId)) return name;
  if (name.endsWith('y')) return `${name.slice(0, -1)}ies`;
  return `${name}${name.endsWith('o') ? 'es' : 's'}`;
}

const isNamedInSingular = (itemId: string) => seedById(itemId) !== undefined || itemId === 'hotdog';

/** "1 twig", "5 hot dogs". */
export function countOf(n: number, itemId: string): string {
  if (n !== 1) return `${n} ${manyOf(itemId)}`;
  const name = itemInfo(itemId).name.toLowerCase();
  return `1 ${isNamedInSingular(itemId) ? name : name.replace(/s$/, '')}`;
}

export const coinsOf = (n: number): string => howMany(n, 'coin');

/** A piece of gear in a sentence: "a twig crown", "an iron axe", "pebble boots". */
export function aPiece(name: string): string {
  const piece = name.toLowerCase();
  if (/(boots|shades|armour)$/.test(piece)) return piece;
  return `${/^[aeiou]/.test(piece) ? 'an' : 'a'} ${piece}`;
}
