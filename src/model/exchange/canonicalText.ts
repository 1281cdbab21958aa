import { isPlainRecord } from './checkValues';

/** A value as JSON in which the order of members doesn't show, for comparing and sorting. */
export function canonicalText(value: unknown): string {
  const sortMembers = (_: string, part: unknown) =>
    isPlainRecord(part)
      ? Object.fromEntries(Object.entries(part).sort(([a], [b]) => (a < b ? -1 : 1)))
      : part;
  return JSON.stringify(value, sortMembers) ?? 'null';
}
