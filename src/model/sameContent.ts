/**
 * Whether two plain values say the same, whatever the order of their members. A member that is
 * undefined counts as absent, as it does in storage.
 *
 *     sameContent({ a: 1, b: [2] }, { b: [2], a: 1, c: undefined }) // true
 */
export function sameContent(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (!isObject(a) || !isObject(b) || Array.isArray(a) !== Array.isArray(b)) return false;
  const names = new Set([...Object.keys(a), ...Object.keys(b)]);
  return [...names].every((name) => sameContent(memberOf(a, name), memberOf(b, name)));
}

type Members = { readonly [name: string]: unknown };

const isObject = (value: unknown): value is Members => typeof value === 'object' && value !== null;

const memberOf = (members: Members, name: string) =>
  Object.hasOwn(members, name) ? members[name] : undefined;
