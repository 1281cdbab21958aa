import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import { makeBlock } from '@/model/notes/makeBlock';
import { updateBlock } from '@/model/notes/noteOperations';
import type { Block, NoteData } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { addDays } from '@/model/time/dayKey';
import { nodeDatabases } from '@/platform/database/node';
import { applyPlan } from '@/storage/database/notesDatabase';
import { LIVE_NAME, openNotesFile } from '@/storage/database/readNotes';
import { planWrites } from '@/storage/database/writePlan';
import { launch } from '@/storage/launch/launch';
import { rowsFor } from '../lib/compare.ts';

const EDITS = 50;
const legacyStore = { get: async () => null, set: async () => {}, keys: async () => [] };

/** Notes as people have them: ten a day, each with a title and a few lines. */
export function manyNotes(count: number): NoteData {
  const blocks: Record<string, Block> = {};
  const days: Record<string, string[]> = {};
  for (let index = 0; index < count; index += 1) {
    const dayKey = addDays('2024-01-01', Math.floor(index / 10));
    const items = ['Bread', 'Milk and a few other things', 'Call Ada back about Tuesday'].map(
      (text, row) => ({ id: `r${index}-${row}`, text, done: row === 0 }),
    );
    const segments = [{ id: `s${index}`, type: 'checklist', items }] as const;
    const block = { ...makeBlock('checklist', dayKey), title: `Note ${index}`, segments };
    blocks[block.id] = block;
    days[dayKey] = [...(days[dayKey] ?? []), block.id];
  }
  return { blocks, days, pages: {} };
}

/** The states that an editor leaves behind who types in one note after another. */
function edits({ data }: SavedState): SavedState[] {
  const states: SavedState[] = [];
  for (const id of Object.keys(data.blocks).slice(0, EDITS)) {
    const before = states.at(-1)?.data ?? data;
    const title = `Edited ${Math.random()}`;
    const after = updateBlock(before, id, (block) => ({ ...block, title }), Date.now());
    states.push({ data: after, settings: DEFAULT_SETTINGS });
  }
  return states;
}

/** Saves one edit after another in a store of that many notes, and answers with the time of one. */
async function savedStore(folder: string, count: number) {
  const databases = nodeDatabases(folder);
  const db = await openNotesFile(databases);
  let written: SavedState = { data: manyNotes(count), settings: DEFAULT_SETTINGS };
  await applyPlan(db, planWrites(null, written));
  const saveEdits = async () => {
    const states = edits(written);
    const start = performance.now();
    for (const state of states) {
      await applyPlan(db, planWrites(written, state));
      written = state;
    }
    return (performance.now() - start) / EDITS;
  };
  return { databases, saveEdits, notes: () => Object.values(written.data.blocks), close: db.close };
}

async function prepare() {
  const folder = mkdtempSync(join(tmpdir(), 'vellumary-bench-'));
  const folderOf = (name: string) => {
    mkdirSync(join(folder, name));
    return join(folder, name);
  };
  const few = await savedStore(folderOf('few'), 100);
  const many = await savedStore(folderOf('many'), 10_000);

  const raw = new DatabaseSync(join(folder, 'raw.db'));
  raw.exec('PRAGMA journal_mode = WAL');
  raw.exec('CREATE TABLE blocks (id TEXT PRIMARY KEY NOT NULL, day_key TEXT, json TEXT)');
  const upsert = raw.prepare('INSERT OR REPLACE INTO blocks (id, day_key, json) VALUES (?, ?, ?)');
  const upsertRaw = () => {
    const notes = few.notes().slice(0, EDITS);
    const start = performance.now();
    for (const note of notes) upsert.run(note.id, note.dayKey, JSON.stringify(note));
    return (performance.now() - start) / EDITS;
  };

  const openOurs = async () => {
    const start = performance.now();
    const { db } = await launch({ databases: many.databases, legacyStore });
    const took = performance.now() - start;
    await db.close();
    return took;
  };
  const readRaw = () => {
    const start = performance.now();
    const database = new DatabaseSync(join(folder, 'many', LIVE_NAME));
    const notes = database.prepare('SELECT id, json FROM blocks').all();
    const days = database.prepare('SELECT day_key, ids FROM days').all();
    const read = [
      notes.map(({ id, json }) => [id, JSON.parse(String(json))]),
      days.map(({ day_key, ids }) => [day_key, JSON.parse(String(ids))]),
    ];
    const took = performance.now() - start;
    database.close();
    return read.length > 0 ? took : Number.NaN;
  };

  const close = async () => {
    await Promise.all([few.close(), many.close()]);
    raw.close();
    rmSync(folder, { recursive: true, force: true });
  };
  return { few, many, openOurs, readRaw, upsertRaw, close };
}

export const storageRows = rowsFor(prepare, {
  'Save one edit, against the same upsert': ({ few, upsertRaw }) => ({
    ours: few.saveEdits,
    peer: upsertRaw,
  }),
  'Save one edit among 10,000 notes, against 100': ({ few, many }) => ({
    ours: many.saveEdits,
    peer: few.saveEdits,
  }),
  'Open 10,000 notes, against reading the rows': ({ openOurs, readRaw }) => ({
    ours: openOurs,
    peer: readRaw,
    pairs: 40, // Both take some runs until their code is compiled.
  }),
});
