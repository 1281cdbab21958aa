/**
 * The map's own entry, if it has one. Ids and names come from outside, where "constructor" and
 * "toString" are legal, and a plain index would find what every object inherits.
 *
 *     own(data.blocks, 'toString') // undefined, unless a note has that id
 */
export function own<V>(map: Readonly<Record<string, V>>, key: string): V | undefined {
  return Object.hasOwn(map, key) ? map[key] : undefined;
}
