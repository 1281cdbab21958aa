/** The record with the patch laid over it, or the record itself when the patch says nothing new. */
export function applyPatch<T extends object>(record: T, patch: Partial<T>): T {
  const names = Object.keys(patch) as (keyof T)[];
  return names.some((name) => patch[name] !== record[name]) ? { ...record, ...patch } : record;
}
