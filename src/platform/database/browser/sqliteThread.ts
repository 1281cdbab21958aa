import program from 'wa-sqlite/wa-sqlite.wasm';
import type { Calls } from './sqlite';

type Waiting = {
  take(row: unknown): void;
  resolve(answer: unknown): void;
  reject(error: Error): void;
};

type Told = {
  readonly id: number;
  readonly row?: unknown;
  readonly answer?: unknown;
  readonly error?: { readonly message: string; readonly code?: number };
};

let thread: Worker | null = null;
let asked = 0;
const waiting = new Map<number, Waiting>();

/** Calls a function in SQLite's worker. `take` gets the rows as they arrive. */
export function askSqlite<Call extends keyof Calls>(
  call: Call,
  values: Parameters<Calls[Call]>,
  take: (row: never) => void = () => {},
): ReturnType<Calls[Call]> {
  startSqlite();
  const id = ++asked;
  const answer = new Promise((resolve, reject) => {
    waiting.set(id, { take: take as Waiting['take'], resolve, reject });
  });
  thread?.postMessage({ id, call, values });
  return answer as ReturnType<Calls[Call]>;
}

/** Starts SQLite's worker, which takes a moment. Call it early, and the first query is answered sooner. */
export function startSqlite(): void {
  if (thread) return;
  const started = new Worker(new URL('./sqlite', window.location.href));
  thread = started;
  const fail = (error: Error) => {
    if (thread === started) giveUp(error);
  };
  started.addEventListener('message', ({ data }: MessageEvent<Told>) => hear(data));
  // The worker couldn't start. The next call starts another.
  started.addEventListener('error', ({ message }) => fail(new Error(message)));
  // Download the program here while the worker is starting.
  compile()
    .then(async (compiled) => {
      if (thread === started) await askSqlite('setProgram', [compiled]);
    })
    .catch(fail);
}

const compile = () =>
  WebAssembly.compileStreaming(fetch(program)).catch(async () => {
    // Some servers send the file without its type, which streaming needs.
    const file = await fetch(program);
    return WebAssembly.compile(await file.arrayBuffer());
  });

function hear({ id, row, answer, error }: Told): void {
  const asker = waiting.get(id);
  if (row) {
    try {
      asker?.take(row);
    } catch (thrown) {
      asker?.reject(thrown as Error);
    }
    return;
  }
  waiting.delete(id);
  if (error) asker?.reject(Object.assign(new Error(error.message), { code: error.code }));
  else asker?.resolve(answer);
}

function giveUp(error: Error): void {
  thread?.terminate();
  thread = null;
  for (const { reject } of waiting.values()) reject(error);
  waiting.clear();
}
