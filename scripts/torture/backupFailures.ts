import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { makeBlock } from '@/model/notes/makeBlock';
import { insertBlock } from '@/model/notes/noteOperations';
import { nodeFiles } from '@/platform/files/node';
import type { Files } from '@/platform/files/types';
import { useNotes } from '@/state/useNotes';
import { createBackups } from '@/storage/backup/createBackups';
import { parseBackup } from '@/storage/backup/parseBackup';
import { writeBackup } from '@/storage/backup/writeBackup';
import { wholeText } from '@/testing/backupText';
import { stateAfter } from './typing.ts';

const EARLIER = 'Vellumary Backup 2020-01-01 0000.json';
const CONTENT = { data: stateAfter(10).data, exportedAt: 0 };
/** So long that the backup is written in several pieces. */
const LONG = { ...makeBlock('text', '2026-03-02'), title: 'All work and no play '.repeat(10_000) };

/** Wraps files so that one call fails. Writing a file counts as one call for each of its pieces. */
function failingFiles(files: Files, failing: number) {
  let calls = 0;
  const count = () => {
    calls += 1;
    if (calls === failing) throw new Error('no space left on device');
  };
  const guard =
    <A extends readonly unknown[], R>(work: (...args: A) => Promise<R>) =>
    async (...args: A): Promise<R> => {
      count();
      return work(...args);
    };
  const guarded: Files = {
    list: guard(files.list),
    paths: guard(files.paths),
    read: guard(files.read),
    write: guard((path, produce) =>
      files.write(path, (write) =>
        produce(async (text) => {
          count();
          await write(text);
        }),
      ),
    ),
    readBase64: guard(files.readBase64),
    writeBase64: guard(files.writeBase64),
    addressOf: guard(files.addressOf),
    remove: guard(files.remove),
  };
  return { guarded, wasHit: () => calls >= failing };
}

/**
 * Makes a backup again and again, each time with another failing call. All backups in the folder must stay complete.
 * Resolves to the number of failures.
 */
export async function failEveryFileCall(): Promise<number> {
  const { data, settings } = stateAfter(20);
  useNotes.setState({ data: insertBlock(data, LONG), settings });
  const platform = {
    onAppState: () => () => {},
    shareFile: async () => {},
    bring: async <T>(change: () => T) => change(),
  };
  for (let failing = 1; ; failing += 1) {
    const folder = mkdtempSync(join(tmpdir(), 'vellumary-torture-'));
    const files = nodeFiles(folder);
    const healthy = createBackups({ files, ...platform });
    const checkAll = async () => {
      const { store, names } = await healthy.listBackups();
      for (const name of names) parseBackup(await wholeText(await store.read(name)));
      if (!names.includes(EARLIER)) throw new Error(`The earlier backup is gone (${folder})`);
    };
    await files.write(`Backups/${EARLIER}`, (write) => writeBackup(CONTENT, write));
    const { guarded, wasHit } = failingFiles(files, failing);
    await createBackups({ files: guarded, ...platform })
      .backUpNow()
      .catch(() => {});
    await checkAll();
    await healthy.backUpNow();
    await checkAll();
    rmSync(folder, { recursive: true });
    if (!wasHit()) return failing - 1;
  }
}
