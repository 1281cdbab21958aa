import { itemInfo } from '@/model/game/items';
import { seedById } from '@/model/game/seeds';

/** What several of an item are called in a sentence. Most have a name for that already. */
export function manyOf(itemId: string): string {
  const name = itemInfo(itemId).name.toLowerCase();
  if (!seedById(itemId) && itemId !== 'hotdog') return name;
  if (name.endsWith('y')) return `${name.slice(0, -1)}ies`;
  return `${name}${name.endsWith('o') ? 'es' : 's'}`;
}
