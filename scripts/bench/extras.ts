import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { makeBlock } from '@/model/notes/makeBlock';
import { insertBlock } from '@/model/notes/noteOperations';
import { todayKey } from '@/model/time/dayKey';
import { openApplication, phoneOptions } from '../lib/application.ts';
import { buildWeb } from '../lib/buildWeb.ts';
import { launchProfile } from '../lib/chromium.ts';
import { rowsFor } from '../lib/compare.ts';
import { serveWeb } from '../lib/serveWeb.ts';
import { typeFirstLetter, VISIT_MS, VISITS_BEFORE } from './browser.ts';
import { manyNotes } from './storage.ts';

/** The phone's day is that of this machine. */
const { timeZone } = Intl.DateTimeFormat().resolvedOptions();

/** Today with one note, so that what lies below it is on screen from the start. */
async function prepare() {
  await buildWeb();
  const served = await serveWeb();
  const notes = insertBlock(
    manyNotes(1000),
    { ...makeBlock('text', todayKey()), title: 'Diary' },
    0,
  );

  const openPhone = async (crazyStyle: boolean) => {
    const folder = mkdtempSync(join(tmpdir(), 'vellumary-bench-'));
    const profile = await launchProfile(folder, phoneOptions({ timeZone }));
    const settings = { onboarded: true, crazyStyle };
    await (await openApplication(profile, { ...served, notes, settings })).close();
    const visit = (stays?: number) =>
      typeFirstLetter(profile, served, '//*[starts-with(text(), "Diary")]', stays);
    for (let each = 0; each < VISITS_BEFORE; each += 1) await visit(VISIT_MS);
    const close = async () => {
      await profile.close();
      rmSync(folder, { recursive: true, force: true });
    };
    return { visit, close };
  };
  const crazy = await openPhone(true);
  const calm = await openPhone(false);

  return {
    calm,
    crazy,
    close: async () => {
      await crazy.close();
      await calm.close();
      served.close();
    },
  };
}

export const extrasRows = rowsFor(prepare, {
  'Open Today in Crazy Style with a card and a game, against Today without': ({ calm, crazy }) => ({
    ours: () => crazy.visit(),
    peer: () => calm.visit(),
  }),
});
