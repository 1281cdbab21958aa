import { spawn } from 'node:child_process';
import { ROOT } from './paths.ts';

export type Finished = { code: number; output: string };

type Options = { env?: Record<string, string>; folder?: string };

/** Runs a command in a folder (by default the project's), and resolves to its exit code and output. */
export function command(
  line: readonly string[],
  { env, folder = ROOT }: Options = {},
): Promise<Finished> {
  const [program = '', ...words] = line;
  return new Promise((resolve, reject) => {
    const child = spawn(program, words, {
      cwd: folder,
      env: { ...process.env, ...env },
      stdio: ['ignore', 'pipe', 'pipe'],
      shell: process.platform === 'win32',
    });
    let output = '';
    for (const stream of [child.stdout, child.stderr]) {
      stream.setEncoding('utf8').on('data', (text: string) => {
        output += text;
      });
    }
    child.on('error', reject);
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });
}
