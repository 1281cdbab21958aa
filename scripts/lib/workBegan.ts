import { command } from './command.ts';

/** The commit that a git command prints, or undefined if it fails. */
async function commit(...words: string[]): Promise<string | undefined> {
  const { code, output } = await command(['git', ...words]).catch(() => ({ code: 1, output: '' }));
  return code === 0 ? output.trim() : undefined;
}

/**
 * The commit before the current work: where the branch left main, or on main itself the commit before the last commit,
 * merge or pull. Undefined if git can't tell.
 */
export async function workBegan(): Promise<string | undefined> {
  const left = await commit('merge-base', 'HEAD', 'main');
  if (left !== (await commit('rev-parse', 'HEAD'))) return left;
  return (
    (await commit('rev-parse', '--quiet', '--verify', 'main@{1}')) ??
    (await commit('rev-parse', '--quiet', '--verify', 'HEAD~1'))
  );
}
