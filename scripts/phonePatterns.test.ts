import { execFileSync } from 'node:child_process';
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { expect, it, vi } from 'vitest';
import { ROOT } from './lib/paths.ts';

/** The folder with the compiler for this computer. */
const COMPILER_FOLDER = { linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin' }[
  process.platform as 'linux' | 'darwin' | 'win32'
];

/** The compiler for the phone's JavaScript engine, which comes with React Native. */
function compiler(): string {
  const framework = createRequire(import.meta.url).resolve('react-native/package.json');
  const packaged = createRequire(framework).resolve('hermes-compiler/package.json');
  return join(dirname(packaged), 'hermesc', COMPILER_FOLDER, 'hermesc');
}

// A build doesn't check regular expressions that are put together at run time. If the phone's engine doesn't support
// one, the application crashes at its start.
it('the phone’s JavaScript engine supports every regular expression that is built at run time', async () => {
  const made = new Set<string>();
  class RecordedRegExp extends RegExp {
    constructor(pattern: string | RegExp, flags?: string) {
      super(pattern, flags);
      made.add(`${this}`);
    }
  }
  vi.stubGlobal('RegExp', RecordedRegExp);
  const source = join(ROOT, 'src');
  const builders = readdirSync(source, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !/\.test\.|^testing/.test(file))
    .map((file) => join(source, file))
    .filter((file) => readFileSync(file, 'utf8').includes('new RegExp('));
  for (const file of builders) await import(file);
  vi.unstubAllGlobals();
  expect(made.size).toBeGreaterThan(builders.length);

  const folder = mkdtempSync(join(tmpdir(), 'vellumary-patterns-'));
  const script = join(folder, 'patterns.js');
  writeFileSync(script, [...made].map((pattern) => `(${pattern});`).join('\n'));
  try {
    execFileSync(compiler(), ['-emit-binary', '-out', join(folder, 'patterns.hbc'), script]);
  } finally {
    rmSync(folder, { recursive: true });
  }
});
