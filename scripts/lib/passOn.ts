import { spawn } from 'node:child_process';
import { ROOT } from './paths.ts';

/** Hands the terminal over to a command and ends as it ends. */
export function passOn([program = '', ...words]: readonly string[]): void {
  const shell = process.platform === 'win32';
  // The versions of the lock file are the ones that were tried: no advice to change them.
  const env = { ...process.env, EXPO_NO_DEPENDENCY_VALIDATION: '1', EXPO_NO_TELEMETRY: '1' };
  const child = spawn(program, words, { cwd: ROOT, stdio: 'inherit', shell, env });
  child.on('exit', (code) => process.exit(code ?? 1));
}
