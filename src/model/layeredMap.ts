// Copying a map of 10,000 notes takes several milliseconds, too long for every typed character. So a
// large map in which a few entries were replaced is kept in two layers: the map as it was, and the new
// entries that cover its own. To everybody else it is a plain map that can't be changed.

import { own } from './own';
import { perRecord } from './perRecord';
import { stableList } from './stableList';

type Entries<V> = Readonly<Record<string, V>>;
type Layers<V> = { readonly base: Entries<V>; readonly replaced: Entries<V> };

/** A smaller map is copied faster than it is read through its layers. */
const LARGE = 500;
/** More entries than this are better copied into one map again. */
const MAX_REPLACED = 200;

const layersByMap = new WeakMap<object, Layers<unknown>>();

const layersOf = <V>(map: Entries<V>): Layers<V> =>
  (layersByMap.get(map) as Layers<V> | undefined) ?? { base: map, replaced: {} };

const isLarge = perRecord((map: Entries<unknown>) => Object.keys(map).length > LARGE);

/** The map with another value for a key it has. The order of its keys stays. */
export function replaceEntry<V>(map: Entries<V>, key: string, value: V): Entries<V> {
  const { base, replaced } = layersOf(map);
  if (!isLarge(base)) return { ...map, [key]: value };
  const layers = { base, replaced: { ...replaced, [key]: value } };
  if (Object.keys(layers.replaced).length > MAX_REPLACED) return { ...base, ...layers.replaced };
  const layered = new Proxy(layers, READ_LAYERS) as unknown as Entries<V>;
  layersByMap.set(layered, layers);
  return layered;
}

const find = ({ base, replaced }: Layers<unknown>, key: string | symbol) =>
  typeof key === 'string' ? (own(replaced, key) ?? own(base, key)) : undefined;

const refuse = () => false;

const READ_LAYERS: ProxyHandler<Layers<unknown>> = {
  get: (layers, key) => find(layers, key) ?? Reflect.get(Object.prototype, key),
  has: (layers, key) => key in layers.base,
  ownKeys: (layers) => Reflect.ownKeys(layers.base),
  getOwnPropertyDescriptor: (layers, key) => {
    const value = find(layers, key);
    return value === undefined ? value : { value, enumerable: true, configurable: true };
  },
  set: refuse,
  defineProperty: refuse,
  deleteProperty: refuse,
  preventExtensions: refuse,
};

/** The entries that cover others, when the map has layers. */
export const coveringEntries = (map: object): Entries<unknown> | undefined =>
  layersByMap.get(map)?.replaced;

/** Two maps cut down to the entries that differ. After an edit that is one of thousands. */
export function whereTheyDiffer<V>(
  before: Entries<V>,
  after: Entries<V>,
): readonly [before: Entries<V>, after: Entries<V>] {
  const [old, recent] = [layersOf(before), layersOf(after)];
  const candidates = [
    ...Object.keys(old.replaced),
    ...Object.keys(recent.replaced),
    ...differingKeys(old.base, recent.base),
  ];
  const keys = candidates.filter((key) => find(old, key) !== find(recent, key));
  return [pick(before, keys), pick(after, keys)];
}

function differingKeys<V>(before: Entries<V>, after: Entries<V>): string[] {
  if (before === after) return [];
  return [
    ...Object.keys(after).filter((key) => after[key] !== before[key]),
    ...Object.keys(before).filter((key) => !Object.hasOwn(after, key)),
  ];
}

const pick = <V>(map: Entries<V>, keys: readonly string[]): Entries<V> =>
  Object.fromEntries(
    keys.filter((key) => Object.hasOwn(map, key)).map((key) => [key, map[key] as V]),
  );

/**
 * Finds the records of a map that pass a test, in no certain order. The same list comes back as long
 * as none of them changed, and after an edit only the edited record is tested.
 *
 *     const pinned = recordsWhere((block: Block) => Boolean(block.pinned));
 *     pinned(data.blocks)
 */
export function recordsWhere<R extends { readonly id: string }>(
  test: (record: R) => boolean,
): (map: Entries<R>) => readonly R[] {
  const findInBase = perRecord((base: Entries<R>) => Object.values(base).filter(test));
  return stableList((map) => {
    const { base, replaced } = layersOf(map);
    return [
      ...findInBase(base).filter((record) => !Object.hasOwn(replaced, record.id)),
      ...Object.values(replaced).filter(test),
    ];
  });
}
