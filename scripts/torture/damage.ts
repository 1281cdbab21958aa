import { deepStrictEqual } from 'node:assert';
import { cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { readBlock, readPage } from '@/model/exchange/readRecords';
import { makeBlock } from '@/model/notes/makeBlock';
import { insertBlock, removeBlock, updateBlock } from '@/model/notes/noteOperations';
import { own } from '@/model/own';
import type { SavedState } from '@/model/savedState';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { nodeDatabases } from '@/platform/database/node';
import { copyDatabase } from '@/storage/copies/copies';
import { applyPlan, writeMeta } from '@/storage/database/notesDatabase';
import { LIVE_NAME, openNotesFile } from '@/storage/database/readNotes';
import { planWrites } from '@/storage/database/writePlan';
import { manyNotes } from '../lib/manyNotes.ts';
import { type Dice, dice } from './dice.ts';
import { failingDatabases, NO_FAULT } from './failingDatabases.ts';
import { hurry, runApplication, VERSION } from './runApplication.ts';

const DAY = '2024-01-01';
const ON_DAYS = 60;
const ON_PAGE = 5;
const FILE_PAGE = 4096;

type Damage = (bytes: Buffer, dice: Dice, indexes: readonly number[]) => Buffer;

function changeBytes(bytes: Buffer, from: number, length: number, { below }: Dice): Buffer {
  for (let left = 1 + below(20); left > 0; left -= 1) bytes[from + below(length)] = below(256);
  return bytes;
}

const anyPage = (bytes: Buffer, { below }: Dice) => FILE_PAGE * below(bytes.length / FILE_PAGE);

/** The ways in which a failing disk damages a file. */
const DAMAGES: readonly Damage[] = [
  (bytes, dice) => changeBytes(bytes, FILE_PAGE, bytes.length - FILE_PAGE, dice),
  (bytes, dice, indexes) => changeBytes(bytes, dice.pick(indexes) ?? 0, FILE_PAGE, dice),
  (bytes, { below }) => {
    const place = below(bytes.length);
    bytes[place] = (bytes[place] ?? 0) ^ (1 << below(8));
    return bytes;
  },
  (bytes, dice) => {
    const from = anyPage(bytes, dice);
    return bytes.fill(0, from, from + FILE_PAGE);
  },
  (bytes, dice) => {
    const from = anyPage(bytes, dice);
    for (let at = from; at < from + FILE_PAGE; at += 1) bytes[at] = dice.below(256);
    return bytes;
  },
  (bytes, { below }) => bytes.subarray(0, 1 + below(bytes.length - 1)),
];

/** Notes on days and on a page, with some settings. */
function someNotes(): SavedState {
  const onDays = manyNotes(ON_DAYS);
  const page = { id: 'page', title: 'Plans', subtitle: '', createdAt: 1, updatedAt: 1 };
  const onPage = Array.from({ length: ON_PAGE }, () => ({
    ...makeBlock('text', DAY),
    title: 'On a page',
    pageId: page.id,
  }));
  const blocks = Object.fromEntries(onPage.map((note) => [note.id, note]));
  const starter = { id: 'starter', name: 'Trip', title: 'Trip', segments: [] };
  return {
    data: {
      blocks: { ...onDays.blocks, ...blocks },
      days: onDays.days,
      pages: { page: { ...page, blockIds: Object.keys(blocks) } },
    },
    settings: { ...DEFAULT_SETTINGS, onboarded: true, userStarters: [starter] },
  };
}

const newFolder = () => mkdtempSync(join(tmpdir(), 'vellumary-torture-'));

/**
 * Damages the database in `count` random ways, each time with a healthy copy beside it, and opens it. If that loses
 * notes without telling the user, this rejects and leaves the damaged file.
 */
export async function damageNotes(count: number, seed = Date.now() % 1e9): Promise<void> {
  const whole = newFolder();
  const databases = nodeDatabases(whole);
  const db = await openNotesFile(databases);
  const saved = someNotes();
  await applyPlan(db, planWrites(null, saved));
  await writeMeta(db, 'written_by', VERSION);
  await copyDatabase(databases, db, ON_DAYS, Date.now());
  const indexes = await db.all<{ rootpage: number }>(
    `SELECT rootpage FROM sqlite_schema WHERE type = 'index'`,
  );
  await db.close();

  const endHurry = hurry(1000);
  for (let next = seed; next < seed + count; next += 1) {
    const folder = newFolder();
    cpSync(whole, folder, { recursive: true });
    const file = join(folder, LIVE_NAME);
    const chance = dice(next);
    const starts = indexes.map(({ rootpage }) => FILE_PAGE * (rootpage - 1));
    const damaged = chance.pick(DAMAGES)?.(readFileSync(file), chance, starts) ?? '';
    writeFileSync(file, damaged);
    await openDamaged(folder, saved).catch((cause) => {
      // Write the damaged file again for the developer, because the application has changed it.
      writeFileSync(file, damaged);
      throw new Error(`Damage ${next} ended badly (${folder})`, { cause });
    });
    rmSync(folder, { recursive: true });
  }
  endHurry();
  rmSync(whole, { recursive: true });
}

/** The notes must open, the user must be told if any are lost, and the next start must find nothing wrong. */
async function openDamaged(folder: string, saved: SavedState): Promise<void> {
  const { opened, left, told } = await runOnce(folder);
  const { blocks, pages } = opened.data;
  const isLost =
    Object.keys(saved.data.blocks).some((id) => !own(blocks, id)) ||
    !own(pages, 'page') ||
    !opened.settings.onboarded ||
    opened.settings.userStarters.length === 0;
  if (isLost && !told.includes('partial')) throw new Error('Something is gone in silence');
  // The copy has all notes, so at most a few damaged ones may be missing.
  if (Object.keys(blocks).length < ON_DAYS / 2) throw new Error('The copy was of no use');
  if (!Object.values(left.data.blocks).every(readBlock)) throw new Error('A note is damaged');
  if (!Object.values(left.data.pages).every(readPage)) throw new Error('A page is damaged');

  const next = await runOnce(folder);
  deepStrictEqual(next.told, []);
  deepStrictEqual(plain(next.opened), plain(left));
}

const plain = (state: SavedState) =>
  JSON.parse(JSON.stringify({ data: state.data, settings: state.settings }));

/** Starts the application, types, and waits until everything is checked and saved. */
async function runOnce(folder: string) {
  const { databases, end } = failingDatabases(nodeDatabases(folder), NO_FAULT);
  const application = runApplication(databases);
  await application.startPersistence();
  const opened = application.notes();
  const told = [application.takeRecovery()];
  type(application.store);
  await application.flushSaves();
  await application.whenChecked();
  told.push(application.takeRecovery());
  await application.flushSaves();
  await end();
  return { opened, left: application.notes(), told: told.flatMap((notice) => notice?.kind ?? []) };
}

/** Edits a note, deletes another and adds one. */
function type(store: ReturnType<typeof runApplication>['store']): void {
  const { data } = store.getState();
  const [edited = '', deleted = ''] = Object.keys(data.blocks);
  const note = { ...makeBlock('text', DAY), title: 'New' };
  const change = (block: typeof note) => ({ ...block, title: 'Edited' });
  const without = removeBlock(updateBlock(data, edited, change, Date.now()), deleted).data;
  store.setState({ data: insertBlock(without, note) });
}
