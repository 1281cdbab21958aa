/**
 * Remembers what was made of a record for as long as somebody holds the record. Records never change
 * in place, so the result stays right, and a selector gets the same list again until its record is
 * replaced.
 *
 *     const openItems = perRecord((block: Block) => …);
 */
export function perRecord<R extends object, T>(make: (record: R) => T): (record: R) => T {
  const made = new WeakMap<R, { readonly value: T }>();
  return (record) => {
    let kept = made.get(record);
    if (!kept) {
      kept = { value: make(record) };
      made.set(record, kept);
    }
    return kept.value;
  };
}
