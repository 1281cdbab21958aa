import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { transformSync } from '@babel/core';
import { rolldown } from 'rolldown';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { nodeDatabases } from '@/platform/database/node';
import type { Databases } from '@/platform/database/types';
import { applyPlan, writeMeta } from '@/storage/database/notesDatabase';
import { openNotesFile } from '@/storage/database/readNotes';
import { planWrites } from '@/storage/database/writePlan';
import { launch } from '@/storage/launch/launch';
import { rowsFor } from '../lib/compare.ts';
import { ENGINE_FOLDER } from '../lib/engineFolder.ts';
import { ROOT } from '../lib/paths.ts';
import { manyNotes } from './storage.ts';

/** A program of the engine that runs the application on phones. */
function engine(program: 'hermes' | 'hermesc'): string {
  const packaged = dirname(
    createRequire(import.meta.url).resolve('hermes-engine-cli/package.json'),
  );
  return join(packaged, ENGINE_FOLDER, program);
}

/** What SQLite answers when an application opens its 10,000 notes. */
async function recordAnswers(folder: string): Promise<Record<string, unknown>> {
  const databases = nodeDatabases(folder);
  const db = await openNotesFile(databases);
  const data = manyNotes(10_000);
  await applyPlan(db, planWrites(null, { data, settings: DEFAULT_SETTINGS }));
  await writeMeta(db, 'written_by', 'bench');
  await db.close();
  const answers: Record<string, unknown> = {};
  const open: Databases['open'] = async (name) => {
    const opened = await databases.open(name);
    const all: typeof opened.all = async (sql, params) => {
      const rows = await opened.all(sql, params);
      answers[sql] = rows;
      return rows as never;
    };
    const each: typeof opened.each = async (sql, take) => {
      for (const row of await all(sql)) take(row as never);
    };
    return { ...opened, all, each };
  };
  const legacyStore = { get: async () => null, set: async () => {}, keys: async () => [] };
  const found = await launch({ databases: { ...databases, open }, legacyStore, version: 'bench' });
  await found.db.close();
  return answers;
}

/** The start of the application in the words of the phone's engine. */
async function bundleStart(): Promise<string> {
  const bundle = await rolldown({
    input: join(ROOT, 'scripts/bench/phone/start.ts'),
    resolve: { alias: { '@': join(ROOT, 'src') } },
    transform: { define: { 'process.env.NODE_ENV': '"production"' } },
  });
  const { output } = await bundle.generate({ format: 'iife' });
  const native = { unstable_transformProfile: 'default' };
  const options = { enableBabelRuntime: false, reanimated: false, worklets: false, native };
  const transformed = transformSync(output[0].code, {
    filename: 'start.js',
    configFile: false,
    presets: [['babel-preset-expo', options]],
    caller: { name: 'metro', platform: 'android' } as never,
  });
  return transformed?.code ?? '';
}

/** The engine that this package brings is a little older than the phone's, and lacks this. */
const NEWER = `Object.hasOwn = (object, key) => Object.prototype.hasOwnProperty.call(object, key);`;

async function prepare() {
  const folder = mkdtempSync(join(tmpdir(), 'vellumary-bench-'));
  const answers = JSON.stringify(JSON.stringify(await recordAnswers(folder)));
  const start = await bundleStart();
  const measure = (measured: 'ours' | 'peer') => {
    const [script, program] = [join(folder, `${measured}.js`), join(folder, `${measured}.hbc`)];
    const given = `var MEASURED = '${measured}', ANSWERS = JSON.parse(${answers});`;
    writeFileSync(script, [NEWER, given, start].join('\n'));
    execFileSync(engine('hermesc'), ['-O', '-emit-binary', '-out', program, script]);
    return () => {
      const printed = execFileSync(engine('hermes'), [program], { encoding: 'utf8' });
      if (!/^\d+\s*$/.test(printed)) throw new Error(printed);
      return Number(printed);
    };
  };
  return { measure, close: () => rmSync(folder, { recursive: true }) };
}

export const phoneRows = rowsFor(prepare, {
  'Open 10,000 notes in a phone’s engine, against parsing their texts': ({ measure }) => ({
    ours: measure('ours'),
    peer: measure('peer'),
  }),
});
