import { command } from './command.ts';

async function commit(...words: string[]): Promise<string | undefined> {
  const { code, output } = await command(['git', ...words]).catch(() => ({ code: 1, output: '' }));
  return code === 0 ? output.trim() : undefined;
}

/**
 * The commit from which the current work began: where a branch left main, or where main itself was before
 * its last commit, merge or pull. Undefined when nothing tells.
 */
export async function workBegan(): Promise<string | undefined> {
  const left = await commit('merge-base', 'HEAD', 'main');
  if (left !== (await commit('rev-parse', 'HEAD'))) return left;
  return (
    (await commit('rev-parse', '--quiet', '--verify', 'main@{1}')) ??
    (await commit('rev-parse', '--quiet', '--verify', 'HEAD~1'))
  );
}
