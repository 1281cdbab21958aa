import { spawn } from 'node:child_process';
import { randomBytes } from 'node:crypto';
import {
  closeSync,
  existsSync,
  mkdtempSync,
  openSync,
  rmSync,
  statSync,
  truncateSync,
  writeSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { LAST_GOOD_NAMES } from '@/storage/copies/copyPlan';
import { LIVE_NAME } from '@/storage/database/readNotes';
import { checkNotes } from './checkNotes.ts';
import { HURRY } from './runApplication.ts';

/** What a writer printed before it was killed. */
type Life = {
  /** `at` is the time that it had spent typing, in milliseconds. */
  readonly typed: readonly { readonly step: number; readonly at: number }[];
  /** The last step that it knew to be saved, and the size of the journal at that time. */
  readonly saved: number;
  readonly journalSize: number;
};

const here = (file: string) => fileURLToPath(new URL(file, import.meta.url));

/** Runs a writer, and kills it at a random moment: while it opens the notes, types, saves or copies. */
async function killWriter(folder: string): Promise<Life> {
  const loader = here('../lib/resolveSources.mjs');
  const writer = spawn(
    process.execPath,
    ['--no-warnings', '--import', loader, here('writer.ts'), folder],
    {
      stdio: ['ignore', 'pipe', 'inherit'],
      env: { ...process.env, NODE_COMPILE_CACHE: join(tmpdir(), 'vellumary-compiled') },
    },
  );
  let told = '';
  let isReady = false;
  writer.stdout.setEncoding('utf8').on('data', (text: string) => {
    told += text;
    if (isReady) return;
    isReady = true;
    const longest = Math.random() < 0.2 ? 20 : 300;
    void pause(Math.random() * longest).then(() => writer.kill('SIGKILL'));
  });
  await new Promise((resolve) => writer.on('close', resolve));
  if (writer.signalCode !== 'SIGKILL') throw new Error(`The writer ended by itself:\n${told}`);
  return readLife(told);
}

function readLife(told: string): Life {
  const lines = told
    .split('\n')
    .slice(0, -1)
    .map((line) => line.split(' '));
  const about = (word: string) => lines.filter(([first]) => first === word);
  const [, saved = '0', journalSize = '0'] = about('saved').at(-1) ?? [];
  return {
    typed: about('typed').map(([, step, at]) => ({ step: Number(step), at: Number(at) })),
    saved: Number(saved),
    journalSize: Number(journalSize),
  };
}

/**
 * Changes the journal as a power cut may do. Everything up to the last finished save is on the disk. What follows is
 * cut off or garbage from a random position on.
 */
function tearJournal(folder: string, savedSize: number): void {
  const journal = join(folder, `${LIVE_NAME}-wal`);
  if (!existsSync(journal)) return;
  const { size } = statSync(journal);
  // If the journal is shorter than at the save, it was written back to the database since then.
  const safeSize = size < savedSize ? 0 : savedSize;
  const cut = safeSize + Math.floor(Math.random() * (size - safeSize));
  if (Math.random() < 0.5) truncateSync(journal, cut);
  else {
    const file = openSync(journal, 'r+');
    writeSync(file, randomBytes(size - cut), 0, size - cut, cut);
    closeSync(file);
  }
  // Copies are only made of notes that are on the disk. Unlike a real cut, this one may remove such notes. Then the
  // copy would be newer than the notes, so remove it.
  for (const file of [`${LIVE_NAME}-shm`, ...LAST_GOOD_NAMES]) {
    rmSync(join(folder, file), { force: true });
  }
}

/** At most half a second of typing may be lost. */
const MOST_LOST_MS = 500 / HURRY;

function checkLife(found: number, { typed, saved }: Life): void {
  if (found < saved) throw new Error(`Step ${saved} was saved, but only ${found} are there.`);
  const lost = typed.filter(({ step }) => step > found);
  const time = (lost.at(-1)?.at ?? 0) - (lost[0]?.at ?? 0);
  if (time > MOST_LOST_MS) throw new Error(`The last ${time} ms of typing are gone.`);
}

/** Kills one writer after another with the same notes, and checks these after each. */
async function killInTurn(kills: () => boolean): Promise<void> {
  const folder = mkdtempSync(join(tmpdir(), 'vellumary-torture-'));
  let saved = 0;
  while (kills()) {
    const life = await killWriter(folder);
    saved = Math.max(saved, life.saved);
    const found = await checkNotes(folder);
    checkLife(found, { ...life, saved });
    saved = found;
  }
  rmSync(folder, { recursive: true });
}

/** Kills writers with a power cut. Each gets new notes, because only then the journal still contains all of them. */
async function cutPower(kills: () => boolean): Promise<void> {
  while (kills()) {
    const folder = mkdtempSync(join(tmpdir(), 'vellumary-torture-'));
    const life = await killWriter(folder);
    tearJournal(folder, life.journalSize);
    const found = await checkNotes(folder);
    if (found < life.saved) throw new Error(`Step ${life.saved} was saved, ${found} are there.`);
    rmSync(folder, { recursive: true });
  }
}

/** Kills `count` writers, several at a time. Rejects if notes are lost, and leaves their folder for the developer. */
export async function killWriters(count: number, atOnce = 6): Promise<void> {
  let left = count;
  const kills = () => left-- > 0;
  const lanes = Array.from({ length: atOnce }, (_, lane) =>
    lane % 3 === 0 ? cutPower(kills) : killInTurn(kills),
  );
  await Promise.all(lanes);
}
