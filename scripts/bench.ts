// Ours and a peer side by side, in one table: `npm run bench [-- part of a row's name]`.
import { analysisRows } from './bench/analysis.ts';
import { browserRows } from './bench/browser.ts';
import { calendarRows } from './bench/calendar.ts';
import { listRows } from './bench/lists.ts';
import { onePageRows } from './bench/onePage.ts';
import { pageRows } from './bench/pages.ts';
import { phoneRows } from './bench/phone.ts';
import { searchRows } from './bench/search.ts';
import { storageRows } from './bench/storage.ts';
import { storeRows } from './bench/store.ts';
import { syncRows } from './bench/sync.ts';
import { typingRows } from './bench/typing.ts';
import { type Compared, compare, type Row } from './lib/compare.ts';

const [wanted = ''] = process.argv.slice(2);

/** Some rows need a server or a database, which lives as long as its rows are measured. */
export type Rows = { rows: readonly Row[]; close(): void | Promise<void> };

const compared: Compared[] = [];
const ALL = [
  storeRows,
  storageRows,
  syncRows,
  phoneRows,
  analysisRows,
  searchRows,
  browserRows,
  typingRows,
  listRows,
  pageRows,
  onePageRows,
  calendarRows,
];
for (const prepare of ALL) {
  const { rows, close } = await prepare();
  for (const row of rows) {
    if (row.name.toLowerCase().includes(wanted.toLowerCase())) compared.push(await compare(row));
  }
  await close();
}

console.table(
  compared.map(({ name, ours, peer, quotient, noise }) => ({
    '': name,
    'ours (ms)': Number(ours.toFixed(3)),
    'peer (ms)': Number(peer.toFixed(3)),
    'ours / peer': Number(quotient.toFixed(2)),
    'peer / peer': Number(noise.toFixed(2)),
  })),
);
