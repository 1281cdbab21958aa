// Sorts a shopping list by the aisles of a supermarket.

import { isListSegment } from '@/model/kinds';
import { perRecord } from '@/model/perRecord';
import type { Block, ListItem, ListSegment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { weave } from '@/model/weave';
import { AISLES, SHOPPING_TITLE_RE } from './vocabulary/aisles';

type Place = { readonly aisle: number; readonly length: number };

/** The aisle of each item name. A name that is listed in two aisles belongs to the first. */
const PLACES = new Map<string, Place>();
for (const [aisle, [, things]] of AISLES.entries()) {
  for (const thing of things.split(/,\s+/)) {
    if (!PLACES.has(thing)) PLACES.set(thing, { aisle, length: thing.length });
  }
}
const MOST_WORDS = 3;

const IN_PARENTHESES_RE = /\([^()]*\)/g;
const QUANTITY_RE = /\b\d+(?:\.\d+)?\s?(?:x|kg|g|l|ml|pk|pack|dozen|doz)?\b/g;

const thingWords = (text: string) =>
  visibleText(text)
    .toLowerCase()
    .replace(IN_PARENTHESES_RE, ' ')
    .replace(QUANTITY_RE, ' ')
    .replace(/[^a-z\s'-]/g, ' ')
    .split(/\s+/)
    .filter(Boolean);

/** The index in `AISLES` for a text. If it contains several item names, the longest one counts. */
function aisleIndex(text: string): number | undefined {
  const words = thingWords(text);
  let found: Place | undefined;
  for (let from = 0; from < words.length; from++) {
    for (let to = from + 1; to <= Math.min(from + MOST_WORDS, words.length); to++) {
      const name = words.slice(from, to).join(' ');
      for (const thing of [name, name.replace(/s$/, ''), name.replace(/es$/, '')]) {
        const place = PLACES.get(thing);
        if (place && isBefore(place, found)) found = place;
      }
    }
  }
  return found?.aisle;
}

const isBefore = (place: Place, other: Place | undefined) =>
  !other ||
  place.length > other.length ||
  (place.length === other.length && place.aisle < other.aisle);

/** aisleOf('2 x tins of tuna') // 'pantry' */
export function aisleOf(text: string): string | undefined {
  const place = aisleIndex(text);
  return place === undefined ? undefined : AISLES[place]?.[0];
}

/** Sorts the items by aisle. Those without a known aisle come last. */
export function sortByAisle<Item extends { readonly text: string }>(
  items: readonly Item[],
): readonly Item[] {
  const places = new Map(items.map((item) => [item, aisleIndex(item.text) ?? AISLES.length]));
  const placed = (item: Item) => places.get(item) ?? AISLES.length;
  return items.toSorted((a, b) => placed(a) - placed(b));
}

/**
 * Undoes a sort: puts the items back into the order of `before`. An item added since stays next to the one above it.
 */
export function putBackInOrder(
  items: readonly ListItem[],
  before: readonly ListItem[],
): readonly ListItem[] {
  const byId = new Map(items.map((item) => [item.id, item]));
  const left = before.map(({ id }) => id).filter((id) => byId.has(id));
  return weave(left, [...byId.keys()], 'end').flatMap((id) => byId.get(id) ?? []);
}

const FEWEST_ITEMS = 4;

/** The note's checklist, if it is its only one, and a shopping list that isn't sorted by aisle yet. */
export const unsortedShopping = perRecord((block: Block): ListSegment | null => {
  const lists = block.segments.filter(isListSegment);
  const [list, ...others] = lists.filter(({ type }) => type === 'checklist');
  if (!list || others.length > 0) return null;
  const items = list.items.filter(({ text }) => text.trim());
  if (items.length < FEWEST_ITEMS) return null;
  const aisles = items.map(({ text }) => aisleIndex(text)).filter((place) => place !== undefined);
  const isShopping = SHOPPING_TITLE_RE.test(visibleText(block.title));
  const enough = isShopping ? 2 : items.length * 0.6;
  if (aisles.length < enough || new Set(aisles).size < 2) return null;
  return sortByAisle(items).some((item, index) => item !== items[index]) ? list : null;
});
