import { isPlainRecord } from '@/model/exchange/checkValues';

/** A change made outside the running application: a tick on a widget, on the lock screen, on a watch. */
type InboxEntry = { readonly key: string; readonly body: unknown };

/**
 * The result of parsing a body: a value to apply, "skip" to drop the entry, or "keep" to leave it for later.
 */
export type Parsed<T> = { readonly value: T } | 'skip' | 'keep';

export type InboxPlan<T> = {
  readonly apply: readonly T[];
  /** The entries that the producer may drop once everything is saved. */
  readonly ack: readonly string[];
  /** The keys to remember, as their entries may be listed again after a crash. */
  readonly applied: readonly string[];
};

export function planInbox<T>(
  entries: readonly unknown[],
  appliedKeys: readonly string[],
  parse: (body: unknown) => Parsed<T>,
): InboxPlan<T> {
  const known = new Set(appliedKeys);
  const seen = new Set<string>();
  const plan = { apply: [] as T[], ack: [] as string[], applied: [] as string[] };
  for (const entry of entries) {
    const key = entryKey(entry);
    if (key === null || seen.has(key)) continue;
    seen.add(key);
    const parsed = known.has(key) ? 'known' : parse((entry as InboxEntry).body);
    if (parsed === 'keep') continue;
    plan.ack.push(key);
    if (parsed === 'skip') continue;
    plan.applied.push(key);
    if (parsed !== 'known') plan.apply.push(parsed.value);
  }
  return plan;
}

function entryKey(entry: unknown): string | null {
  const key = isPlainRecord(entry) ? entry.key : null;
  return typeof key === 'string' && key !== '' ? key : null;
}

/** Adds keys to entries that an earlier version stored without them; null when it isn't a list of entries. */
export function keyLegacy(
  list: unknown,
  makeKey: () => string,
): { readonly list: readonly unknown[]; readonly changed: boolean } | null {
  if (!Array.isArray(list) || !list.every(isPlainRecord)) return null;
  const keyed = list.map((entry) =>
    entryKey(entry) === null ? { ...entry, key: makeKey() } : entry,
  );
  return { list: keyed, changed: keyed.some((entry, index) => entry !== list[index]) };
}

/** The entries that are left once those with the keys are dropped. */
export function withoutKeys<T>(list: readonly T[], keys: readonly string[]): T[] {
  const dropped = new Set(keys);
  return list.filter((entry) => !dropped.has(entryKey(entry) ?? ''));
}
