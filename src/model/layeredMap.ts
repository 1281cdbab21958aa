// Copying a map of 10,000 notes takes several milliseconds, too long for every typed character. So a large map in which a
// few entries changed is kept in two layers: the map as it was, and the changes that cover its entries. Callers see a
// plain map that can't be changed. They read single entries as usual, and all of them with `valuesOf`, which is ten times
// as fast as `Object.values`.

import { own } from './own';
import { perRecord } from './perRecord';
import { stableList } from './stableList';

export type Entries<V> = Readonly<Record<string, V>>;
/** New values for some entries. Undefined takes an entry out. */
type Changes<V> = Entries<V | undefined>;
type Layers<V> = { readonly base: Entries<V>; readonly changes: Changes<V> };

/** A smaller map is copied faster than it is read through its layers. */
const LARGE = 500;
/** More changes than this are better copied into one map again. */
const MAX_CHANGES = 200;

const layersByMap = new WeakMap<object, Layers<unknown>>();

const layersOf = <V>(map: Entries<V>): Layers<V> =>
  (layersByMap.get(map) as Layers<V> | undefined) ?? { base: map, changes: {} };

const sizeOfBase = perRecord((map: Entries<unknown>) => Object.keys(map).length);

/** How many entries a map has. To list the keys of thousands takes longer than a keystroke may. */
export function sizeOf(map: Entries<unknown>): number {
  const { base, changes } = layersOf(map);
  return Object.keys(changes).reduce(
    (size, key) => size + Number(changes[key] !== undefined) - Number(Object.hasOwn(base, key)),
    sizeOfBase(base),
  );
}

/**
 * The map with these changes. The order of its keys stays, new ones come last.
 *
 *     withChanges(data.blocks, { [edited.id]: edited, [deletedId]: undefined })
 */
export function withChanges<V>(map: Entries<V>, changes: Changes<V>): Entries<V> {
  const before = layersOf(map);
  const layers = { base: before.base, changes: { ...before.changes, ...changes } };
  if (sizeOfBase(layers.base) <= LARGE || Object.keys(layers.changes).length > MAX_CHANGES) {
    return copyLayers(layers);
  }
  const layered = new Proxy(layers, READ_LAYERS) as unknown as Entries<V>;
  layersByMap.set(layered, layers);
  return layered;
}

/** Like `withChanges`, but a plain copy: faster for a caller that reads all of it next. */
export const copyWithChanges = <V>(map: Entries<V>, changes: Changes<V>): Entries<V> =>
  copyLayers({ base: map, changes });

const entriesOfBase = perRecord((map: Entries<unknown>) => Object.entries(map));

/** All entries, in the order of the base, then the added ones. */
function entriesOf<V>({ base, changes }: Layers<V>): readonly (readonly [key: string, value: V])[] {
  const entries = entriesOfBase(base) as readonly (readonly [string, V])[];
  const added = Object.entries(changes).filter(([key]) => !Object.hasOwn(base, key));
  return [
    ...entries.map((entry) => {
      const [key] = entry;
      return Object.hasOwn(changes, key) ? ([key, changes[key]] as const) : entry;
    }),
    ...added,
  ].filter((entry): entry is readonly [string, V] => entry[1] !== undefined);
}

/** All values of a map, in the order of its keys. */
export const valuesOf = <V>(map: Entries<V>): readonly V[] =>
  entriesOf(layersOf(map)).map(([, value]) => value);

/** An entry of the map. For thousands of entries this is faster than `map[key]`. */
export const entryOf = <V>(map: Entries<V>, key: string): V | undefined => find(layersOf(map), key);

function copyLayers<V>({ base, changes }: Layers<V>): Entries<V> {
  const copy: Record<string, V | undefined> = { ...base, ...changes };
  for (const key of Object.keys(changes)) {
    if (changes[key] === undefined) delete copy[key];
  }
  return copy as Entries<V>;
}

const find = <V>({ base, changes }: Layers<V>, key: string): V | undefined =>
  Object.hasOwn(changes, key) ? changes[key] : own(base, key);

const findAny = (layers: Layers<unknown>, key: string | symbol) =>
  typeof key === 'string' ? find(layers, key) : undefined;

const refuse = () => false;

const READ_LAYERS: ProxyHandler<Layers<unknown>> = {
  get: (layers, key) => findAny(layers, key) ?? Reflect.get(Object.prototype, key),
  has: (layers, key) => findAny(layers, key) !== undefined || Reflect.has(Object.prototype, key),
  ownKeys: (layers) => entriesOf(layers).map(([key]) => key),
  getOwnPropertyDescriptor: (layers, key) => {
    const value = findAny(layers, key);
    return value === undefined ? value : { value, enumerable: true, configurable: true };
  },
  set: refuse,
  defineProperty: refuse,
  deleteProperty: refuse,
  preventExtensions: refuse,
};

/** What changed since the map was last copied whole, when it has layers. */
export const changesSinceCopy = (map: object): Changes<unknown> | undefined =>
  layersByMap.get(map)?.changes;

/** Two maps cut down to the entries that differ. After an edit, only the changed entries are compared. */
export function whereTheyDiffer<V>(
  before: Entries<V>,
  after: Entries<V>,
): readonly [before: Entries<V>, after: Entries<V>] {
  const old = layersOf(before);
  const recent = layersOf(after);
  const candidates = [
    ...Object.keys(old.changes),
    ...Object.keys(recent.changes),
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
    const { base, changes } = layersOf(map);
    return [
      ...findInBase(base).filter((record) => !Object.hasOwn(changes, record.id)),
      ...Object.values(changes).flatMap((record) => (record && test(record) ? record : [])),
    ];
  });
}
