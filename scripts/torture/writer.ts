// The process that is killed: it opens the notes in a folder and types until the end. It tells each
// step, and how far it knows its notes to be saved, in a way that reaches the other side at once.
import { statSync, writeSync } from 'node:fs';
import { flushCompileCache } from 'node:module';
import { join } from 'node:path';
import { nodeDatabases } from '@/platform/database/node';
import { LIVE_NAME } from '@/storage/database/readNotes';
import { HURRY, hurry, runApplication } from './runApplication.ts';

const [folder = ''] = process.argv.slice(2);
const tell = (...words: readonly (string | number)[]) => writeSync(1, `${words.join(' ')}\n`);
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms * HURRY));

// Node keeps what it compiled only at a regular end, and this process never has one.
flushCompileCache();
hurry(HURRY);
const databases = nodeDatabases(folder);
let isCopying = false;
let isSweeping = false;
const application = runApplication({
  ...databases,
  // Every life is the first of its day, in which deleted words are taken out of the file.
  open: async (name) => {
    const db = await databases.open(name);
    await db.run(`DELETE FROM meta WHERE key = 'swept_at'`).catch(() => {});
    return db;
  },
  backup: async (from, name) => {
    isCopying = true;
    await databases.backup(from, name);
    isCopying = false;
  },
});
/**
 * How long the user has typed, by the pauses that were meant: a busy machine makes them longer. While all
 * notes are copied or written anew, saves wait for the disk, and this stands still.
 */
let typingTime = 0;
tell('ready');
await application.startPersistence();
void application.whenChecked().then(async () => {
  isSweeping = true;
  await application.sweepDeleted();
  isSweeping = false;
});
for (;;) {
  const step = application.type();
  tell('typed', step, typingTime);
  const ms = 1 + Math.floor(Math.random() * 8);
  await pause(ms);
  if (!isCopying && !isSweeping) typingTime += ms;
  if (Math.random() < 0.1) {
    const wanted = application.notes().settings.typedCardCount;
    await application.flushSaves();
    tell('saved', wanted, statSync(join(folder, `${LIVE_NAME}-wal`)).size);
  }
}
