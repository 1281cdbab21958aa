// Ours and a peer side by side, in one table: `npm run bench [-- part of a row's name]`.
import { analysisRows } from './bench/analysis.ts';
import { browserRows } from './bench/browser.ts';
import { calendarRows } from './bench/calendar.ts';
import { extrasRows } from './bench/extras.ts';
import { crazyRows, firstVisitRows, goalRows } from './bench/goals.ts';
import { listRows } from './bench/lists.ts';
import { onePageRows } from './bench/onePage.ts';
import { pageRows } from './bench/pages.ts';
import { phoneRows } from './bench/phone.ts';
import { searchRows } from './bench/search.ts';
import { storageRows } from './bench/storage.ts';
import { storeRows } from './bench/store.ts';
import { syncRows } from './bench/sync.ts';
import { themeRows } from './bench/themes.ts';
import { typingRows } from './bench/typing.ts';
import { compare } from './lib/compare.ts';

const [wanted = ''] = process.argv.slice(2);

const ALL = [
  storeRows,
  storageRows,
  syncRows,
  phoneRows,
  analysisRows,
  searchRows,
  browserRows,
  extrasRows,
  ...typingRows,
  ...themeRows,
  listRows,
  pageRows,
  onePageRows,
  calendarRows,
  ...goalRows,
  crazyRows,
  firstVisitRows,
];
/** In milliseconds, unless the row's name says otherwise. */
const COLUMNS = ['ours', 'peer', 'ours / peer', 'noise'];

/** The name stands last, since nobody knows yet how long the others are. */
const print = (columns: readonly string[], name: string) =>
  console.log(
    ...columns.map((text, at) => text.padStart(Math.max(COLUMNS[at]?.length ?? 0, 9))),
    ` ${name}`,
  );

print(COLUMNS, '');
for (const { prepare, rows } of ALL) {
  const asked = Object.entries(rows).filter(([name]) =>
    name.toLowerCase().includes(wanted.toLowerCase()),
  );
  if (asked.length === 0) continue;
  const prepared = await prepare();
  for (const [name, row] of asked) {
    const { ours, peer, quotient, noise } = await compare(row(prepared));
    print([ours.toFixed(3), peer.toFixed(3), quotient.toFixed(2), noise.toFixed(2)], name);
  }
  await prepared.close();
}
