/** The record with the patch applied, or the record itself when the patch changes nothing. */
export function applyPatch<T extends object>(record: T, patch: Partial<T>): T {
  const names = Object.keys(patch) as (keyof T)[];
  return names.some((name) => patch[name] !== record[name]) ? { ...record, ...patch } : record;
}
