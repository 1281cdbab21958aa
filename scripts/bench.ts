// Measures how long the most frequent actions take with 10,000 notes, and compares that with their limits:
// `npm run bench`. It fails if one takes longer.
import { openCommonActions } from './bench/commonActions.ts';
import { openSyncPasses } from './bench/syncPasses.ts';

/** A cheap phone is about this many times slower than a computer. */
const SLOWER = 6;
/** On such a phone, a response within 0.1 seconds feels immediate, and few users wait more than 3 seconds. */
const AT_ONCE_MS = 100 / SLOWER;
const SOON_MS = 3000 / SLOWER;

const RUNS = 7;

let hasFailed = false;

/** Prints the median of several runs, after one that warms up. */
async function measure(what: string, goal: number, run: () => Promise<number>): Promise<void> {
  const times: number[] = [];
  await run();
  for (let count = 0; count < RUNS; count += 1) times.push(await run());
  const median = times.sort((a, b) => a - b)[Math.floor(RUNS / 2)] ?? Number.NaN;
  const isMet = median <= goal;
  if (!isMet) hasFailed = true;
  const columns = [median, goal].map((ms) => ms.toFixed(1).padStart(8));
  console.log(...columns, ` ${isMet ? '✓' : '✗'} ${what}`);
}

const application = await openCommonActions();
console.log('      ms     goal');
await measure('start, until Today is shown', SOON_MS, application.start);
await measure('type a letter', AT_ONCE_MS, application.type);
await measure('tick an item', AT_ONCE_MS, application.tick);
await measure('change tabs', AT_ONCE_MS, application.changeTab);
await measure('type a letter in search', AT_ONCE_MS, application.search);
await application.close();

const devices = await openSyncPasses();
await measure('sync an edit', SOON_MS, devices.sync);
await devices.close();

// The devices leave timers behind, for which the process would wait.
process.exit(hasFailed ? 1 : 0);
