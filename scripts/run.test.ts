import { spawn } from 'node:child_process';
import {
  chmodSync,
  cpSync,
  mkdirSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { delimiter, join } from 'node:path';
import { expect, it } from 'vitest';
import { ROOT } from './lib/paths.ts';

// A fake npm. Like `npm ci`, it takes a while, and only writes the list of installed packages at the end.
const NPM = `#!/bin/sh
echo installs >> log
sleep 2
mkdir -p node_modules
cp package-lock.json node_modules/.package-lock.json
`;

it.skipIf(process.platform === 'win32')(
  'installs the packages once, though two commands find them missing',
  async () => {
    const folder = mkdtempSync(join(tmpdir(), 'vellumary-'));
    try {
      mkdirSync(join(folder, 'scripts'));
      cpSync(join(ROOT, 'scripts/run.mjs'), join(folder, 'scripts/run.mjs'));
      const packages = { 'node_modules/one': { version: '1.0.0' } };
      writeFileSync(join(folder, 'package-lock.json'), JSON.stringify({ packages }));
      writeFileSync(join(folder, 'npm'), NPM);
      chmodSync(join(folder, 'npm'), 0o755);
      const env = { ...process.env, PATH: [folder, process.env.PATH].join(delimiter) };
      const start = () =>
        new Promise((resolve) => {
          const line = [join(folder, 'scripts/run.mjs')];
          spawn(process.execPath, line, { env, stdio: 'ignore' }).on('exit', resolve);
        });
      const first = start();
      await expect.poll(() => readFileSync(join(folder, 'log'), 'utf8')).toBe('installs\n');
      expect(await Promise.all([first, start()])).toEqual([0, 0]);
      expect(readFileSync(join(folder, 'log'), 'utf8')).toBe('installs\n');
    } finally {
      rmSync(folder, { recursive: true, force: true });
    }
  },
);
