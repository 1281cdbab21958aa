import { expect, it } from 'vitest';
import { temporaryDatabases } from '@/testing/storage';
import { readBlocks } from './readValues';

/** Reads a table with damage. It is created without NOT NULL, so that values can be missing. */
async function blocksOf(rows: Readonly<Record<string, string | null>>) {
  const db = await temporaryDatabases().open('damaged.db');
  await db.exec('CREATE TABLE blocks (id, json)');
  for (const row of Object.entries(rows)) await db.run('INSERT INTO blocks VALUES (?, ?)', row);
  const values = await readBlocks(db);
  await db.close();
  return values;
}

it.each([
  ['no rows', {}, {}],
  ['whole rows', { b: '{"id":"b"}', a: '[1,2]' }, { b: { id: 'b' }, a: [1, 2] }],
  ['a text cut short', { a: '1', b: '{"id":', c: '3' }, { a: 1, b: undefined, c: 3 }],
  ['an emptied text', { a: '1', b: '', c: '3' }, { a: 1, b: undefined, c: 3 }],
  ['a missing text', { a: '1', b: null, c: '3' }, { a: 1, b: undefined, c: 3 }],
  ['one text that reads as two', { a: '1', b: '2,2', c: '3' }, { a: 1, b: undefined, c: 3 }],
  ['two that read as one', { a: '[1', b: '2]', c: '3' }, { a: undefined, b: undefined, c: 3 }],
])('reads each row separately: %s', async (_, rows, values) => {
  expect(await blocksOf(rows)).toStrictEqual(values);
});
