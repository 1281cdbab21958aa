import { execFileSync, spawnSync } from 'node:child_process';
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { temporaryFolder } from '@/testing/storage';
import { writeZip } from './writeZip';

const READ_BACK = `
import json, sys, zipfile
with zipfile.ZipFile(sys.argv[1]) as archive:
    assert archive.testzip() is None
    print(json.dumps({name: list(archive.read(name)) for name in archive.namelist()}))`;

const hasPython = spawnSync('python3', ['--version']).status === 0;

it.runIf(hasPython)('writes archives that others can read', async () => {
  const file = join(temporaryFolder(), 'a.zip');
  const pieces: Uint8Array[] = [];
  const entries = { 'ruvo.db': [0, 255, 1], 'Notizen – März.json': [123, 125], empty: [] };
  await writeZip(
    Object.entries(entries).map(([name, bytes]) => ({
      name,
      read: async () => Uint8Array.from(bytes),
    })),
    async (piece) => void pieces.push(piece),
  );
  writeFileSync(file, Buffer.concat(pieces));
  expect(
    JSON.parse(execFileSync('python3', ['-c', READ_BACK, file], { encoding: 'utf8' })),
  ).toEqual(entries);
});
