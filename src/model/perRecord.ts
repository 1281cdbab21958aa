/**
 * Caches what a function makes of a record, for as long as the record is in use. Records never change in
 * place, so the cached value stays right, and a selector gets the same list again until its record is
 * replaced.
 *
 *     const openItems = perRecord((block: Block) => …);
 */
export function perRecord<R extends object, T>(make: (record: R) => T): (record: R) => T {
  const cache = new WeakMap<R, { readonly value: T }>();
  return (record) => {
    let cached = cache.get(record);
    if (!cached) {
      cached = { value: make(record) };
      cache.set(record, cached);
    }
    return cached.value;
  };
}
