import { spawn } from 'node:child_process';
import { ROOT } from './paths.ts';

/** Hands the terminal over to a command and ends as it ends. */
export function passOn([program = '', ...words]: readonly string[]): void {
  const shell = process.platform === 'win32';
  const child = spawn(program, words, { cwd: ROOT, stdio: 'inherit', shell });
  child.on('exit', (code) => process.exit(code ?? 1));
}
