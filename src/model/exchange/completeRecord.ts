import { own } from '@/model/own';
import { isPlainRecord } from './checkRecords';

/** Whether a stored value can stand in the place of a default. Null leaves the kind of value open. */
export function fitsDefault(fallback: unknown, value: unknown): boolean {
  if (typeof value === 'number' && !Number.isFinite(value)) return false;
  if (fallback === null) {
    return value === null || ['string', 'number'].includes(typeof value) || isPlainRecord(value);
  }
  if (Array.isArray(fallback)) return Array.isArray(value);
  return isPlainRecord(fallback) ? isPlainRecord(value) : typeof value === typeof fallback;
}

/**
 * A stored record with the members its type asks for: what is missing, or of another kind, comes from
 * the defaults. What only a later version knows is carried along.
 *
 *     completeRecord({ count: 0, best: 0 }, { count: 3, best: 'x' }) // { count: 3, best: 0 }
 */
export function completeRecord<T extends object>(defaults: T, stored: unknown): T {
  if (!isPlainRecord(stored)) return defaults;
  const members = Object.entries(defaults).map(([name, fallback]) => {
    const value = own(stored, name);
    return [name, fitsDefault(fallback, value) ? value : fallback];
  });
  return { ...stored, ...Object.fromEntries(members) };
}
