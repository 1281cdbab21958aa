import { spawn } from 'node:child_process';
import { ROOT } from './paths.ts';

/** Runs a command in this terminal, and exits with its code. */
export function passOn([program = '', ...words]: readonly string[]): void {
  const shell = process.platform === 'win32';
  // Expo would otherwise advise other versions than those in the lock file, which are the tested ones.
  const env = { ...process.env, EXPO_NO_DEPENDENCY_VALIDATION: '1', EXPO_NO_TELEMETRY: '1' };
  const child = spawn(program, words, { cwd: ROOT, stdio: 'inherit', shell, env });
  child.on('exit', (code) => process.exit(code ?? 1));
}
