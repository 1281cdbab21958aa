// The process for `killWriter` to kill. It opens the notes in a folder and types until its end. It prints each step and
// each finished save with `writeSync`, so that the output isn't lost when it is killed.
import { statSync, writeSync } from 'node:fs';
import { flushCompileCache } from 'node:module';
import { join } from 'node:path';
import { nodeDatabases } from '@/platform/database/node';
import { LIVE_NAME } from '@/storage/database/readNotes';
import { HURRY, hurry, runApplication } from './runApplication.ts';

const [folder = ''] = process.argv.slice(2);
const tell = (...words: readonly (string | number)[]) => writeSync(1, `${words.join(' ')}\n`);
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms * HURRY));

// Node only writes its compile cache when a process exits normally, which this one never does.
flushCompileCache();
hurry(HURRY);
const databases = nodeDatabases(folder);
let isCopying = false;
let isSweeping = false;
const application = runApplication({
  ...databases,
  // The application removes deleted text from the file once a day. Let each writer do so.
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
 * How long the user has typed: the sum of the intended pauses, because a busy machine makes the real ones longer. It
 * stands still while all notes are copied or rewritten, because saves then wait for that.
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
