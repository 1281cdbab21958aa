import { execFileSync, spawnSync } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { temporaryFolder } from '@/testing/storage';
import { writeZip } from './writeZip';

const canUnzip = spawnSync('unzip', ['-v']).status === 0;

it.runIf(canUnzip)('writes archives that unzip can read', async () => {
  const folder = temporaryFolder();
  const files = { 'ruvo.db': [0, 255, 1], 'unreadable-rows.json': [123, 125], empty: [] };
  const pieces: Uint8Array[] = [];
  await writeZip(
    Object.entries(files).map(([name, bytes]) => ({
      name,
      read: async () => Uint8Array.from(bytes),
    })),
    async (piece) => void pieces.push(piece),
  );
  writeFileSync(join(folder, 'a.zip'), Buffer.concat(pieces));
  execFileSync('unzip', ['-q', 'a.zip'], { cwd: folder });
  for (const [name, bytes] of Object.entries(files)) {
    expect([...readFileSync(join(folder, name))]).toEqual(bytes);
  }
});
