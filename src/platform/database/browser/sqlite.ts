// SQLite in a worker, so that reading and writing don't block the screen.
import { AccessHandlePoolVFS } from 'wa-sqlite/AccessHandlePoolVFS';
import { MemoryVFS } from 'wa-sqlite/MemoryVFS';
import { Factory, SQLITE_OPEN_DELETEONCLOSE, SQLITE_ROW } from 'wa-sqlite/sqlite-api';
import startProgram from 'wa-sqlite/wa-sqlite';
import { privateFolder } from '@/platform/files/privateFiles';
import type { SqlValue } from '../types';
import { FOLDER } from './slots';

const COPIES = 'copies';

/**
 * Chromium's private windows delete all files that weren't accessed for ten minutes, even open ones: a user who
 * came back from lunch and reloaded the page found no notes. So access the folder this often.
 */
const KEEP_ALIVE_MS = 4 * 60_000;

let setProgram: (compiled: WebAssembly.Module) => void;

const programArrived = new Promise<WebAssembly.Module>((resolve) => {
  setProgram = resolve;
});

const started = programArrived.then((compiled) =>
  startProgram({
    instantiateWasm: (imports, done) => {
      void WebAssembly.instantiate(compiled, imports).then((instance) => done(instance, compiled));
      return {};
    },
  }),
);

async function openFiles() {
  const program = await started;
  const sqlite = Factory(program);
  const files = await AccessHandlePoolVFS.create(FOLDER, program);
  setInterval(() => void privateFolder(FOLDER).catch(() => {}), KEEP_ALIVE_MS);
  const copies = new MemoryVFS(COPIES, program);
  sqlite.vfs_register(files, true);
  sqlite.vfs_register(copies);

  // Replace two slow functions of the package: it wraps every page that it reads, and scans every text for
  // its end. Both would take longer than the reading itself.
  files.xRead = (file, to, length, low, high) =>
    files.jRead(file, program.HEAPU8.subarray(to, to + length), high * 2 ** 32 + (low >>> 0));
  const decoder = new TextDecoder();
  sqlite.column_text = (...place) => decoder.decode(sqlite.column_blob(...place));
  return { sqlite, files, copies };
}

let opened: ReturnType<typeof openFiles> | null = null;

/** Opens SQLite's files. That fails while another window is still closing them, and the next call tries again. */
function open() {
  opened ??= openFiles().catch((error) => {
    opened = null;
    throw error;
  });
  return opened;
}

type TakeRow = (row: Readonly<Record<string, SqlValue>>) => void;

/** The functions that the page can call (sqliteThread.ts). */
const calls = {
  setProgram: async (compiled: WebAssembly.Module): Promise<void> => setProgram(compiled),

  open: async (name: string): Promise<number> => (await open()).sqlite.open_v2(name),

  /** Opens a database in memory from the content of a file. */
  openCopy: async (name: string, content: Uint8Array): Promise<number> => {
    const { sqlite, copies } = await open();
    copies.mapNameToFile.set(`/${name}`, {
      pathname: `/${name}`,
      flags: SQLITE_OPEN_DELETEONCLOSE,
      size: content.length,
      data: content.buffer,
    });
    return sqlite.open_v2(name, undefined, COPIES);
  },

  exec: async (database: number, script: string): Promise<void> => {
    await (await open()).sqlite.exec(database, script);
  },

  /** Runs one statement, and passes each row to `take` while the next is being read. */
  each: async (
    database: number,
    sql: string,
    params: readonly SqlValue[],
    take?: TakeRow,
  ): Promise<void> => {
    const { sqlite } = await open();
    for await (const statement of sqlite.statements(database, sql)) {
      sqlite.bind_collection(statement, params);
      const names = sqlite.column_names(statement);
      while ((await sqlite.step(statement)) === SQLITE_ROW) {
        const values = sqlite.row(statement);
        take?.(Object.fromEntries(names.map((name, column) => [name, values[column] ?? null])));
      }
    }
  },

  close: async (database: number): Promise<void> => {
    await (await open()).sqlite.close(database);
  },

  /** Deletes a database, which must be closed. */
  remove: async (name: string): Promise<void> => {
    (await open()).files.jDelete(name, 0);
  },
};

export type Calls = typeof calls;

type Asked = { readonly id: number; readonly call: keyof Calls; readonly values: unknown[] };

addEventListener('message', async ({ data }: MessageEvent<Asked>) => {
  const { id, call, values } = data;
  const answer = calls[call] as (...values: unknown[]) => Promise<unknown>;
  const take: TakeRow = (row) => postMessage({ id, row });
  try {
    postMessage({ id, answer: await answer(...values, take) });
  } catch (error) {
    const { message, code } = error as { message?: string; code?: number };
    postMessage({ id, error: { message: message ?? String(error), code } });
  }
});
