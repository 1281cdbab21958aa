/**
 * Brings what only the second list has into the first, each right after the entry it follows there.
 * Those that follow nothing go to the top or to the end.
 *
 *     weave(['a', 'b'], ['x', 'a', 'y'], 'top') // ['x', 'a', 'y', 'b']
 */
export function weave(
  leading: readonly string[],
  following: readonly string[],
  strays: 'top' | 'end',
): string[] {
  const held = new Set(leading);
  const loose: string[] = [];
  const behind = new Map<string, string[]>();
  let run = loose;
  for (const id of new Set(following)) {
    if (!held.has(id)) {
      run.push(id);
      continue;
    }
    run = [];
    behind.set(id, run);
  }
  const woven = [...held].flatMap((id) => [id, ...(behind.get(id) ?? [])]);
  return strays === 'top' ? [...loose, ...woven] : [...woven, ...loose];
}
