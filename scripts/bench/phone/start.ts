// Runs in a phone's engine, where nothing else is: opens notes, or only parses the same texts, and
// prints the milliseconds that took.
import { createStore } from 'zustand/vanilla';
import type { Database, Databases } from '@/platform/database/types';
import { type NotesState, START_STATE } from '@/state/notesState';
import { createPersistence } from '@/storage/saving/createPersistence';

type Row = Readonly<Record<string, unknown>>;

/** What SQLite answered to the statements of a start, and what is to be measured. */
declare const ANSWERS: Readonly<Record<string, readonly Row[]>>;
declare const MEASURED: 'ours' | 'peer';
declare const print: (text: string) => void;

const nothing = async () => {};
const never = () => Promise.reject(new Error('A start needs only the notes.'));

const database: Database = {
  exec: nothing,
  run: nothing,
  all: async <T>(sql: string) => ANSWERS[sql] as unknown as T[],
  each: async <T>(sql: string, take: (row: T) => void) => (ANSWERS[sql] as T[]).forEach(take),
  close: nothing,
};
const databases: Databases = {
  open: async () => database,
  openCopy: never,
  backup: never,
  list: never,
  exists: never,
  move: never,
  remove: never,
  read: never,
};

async function openNotes(): Promise<void> {
  const store = createStore<NotesState>(() => START_STATE);
  const { startPersistence } = createPersistence(store, {
    databases,
    version: 'bench',
    legacyStore: { get: async () => null, set: nothing, keys: async () => [] },
    onAppState: () => () => {},
    lastWords: { keep: () => {}, read: () => null, forget: () => {} },
  });
  await startPersistence();
  const { length } = Object.keys(store.getState().data.blocks);
  if (length !== 10_000) throw new Error(`${length} notes were opened.`);
}

/** What is parsed is kept, as notes are. To drop it would give its memory to the next. */
async function parseTexts(): Promise<void> {
  const parsed = Object.values(ANSWERS)
    .flat()
    .map(({ text }) => (typeof text === 'string' ? JSON.parse(text) : null));
  if (!parsed.some(Array.isArray)) throw new Error('Nothing was there to parse.');
}

const began = Date.now();
(MEASURED === 'ours' ? openNotes() : parseTexts()).then(
  () => print(String(Date.now() - began)),
  (error) => print(String(error)),
);
