/**
 * The rows whose time the user typed in this edit. It shows as typed until the edit ends, and then is
 * settled. A new set for each change, so that Undo can keep the earlier ones.
 */
let typed: ReadonlySet<string> = new Set();

export const typedTimes = (): ReadonlySet<string> => typed;
export const timeTyped = (rowId: string): boolean => typed.has(rowId);

export function setTypedTimes(rowIds: ReadonlySet<string>): void {
  typed = rowIds;
}

export function markTimeTyped(rowId: string): void {
  if (!typed.has(rowId)) typed = new Set([...typed, rowId]);
}
