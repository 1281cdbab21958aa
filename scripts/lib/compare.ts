/** One run of something; it answers with the milliseconds it took. */
type Timed = () => Promise<number> | number;

type Row = { ours: Timed; peer: Timed; pairs?: number };

/** A server, a database or pages that rows of the same kind need, and what closes them. */
type Prepared = { close(): void | Promise<void> };

/** Rows by their names, and what prepares them: only for a row that is asked for. */
export type Rows<P extends Prepared = Prepared> = {
  prepare(): P | Promise<P>;
  rows: Readonly<Record<string, (prepared: P) => Row>>;
};

/** Each row is told what was prepared for it. */
export const rowsFor = <P extends Prepared>(prepare: Rows<P>['prepare'], rows: Rows<P>['rows']) =>
  ({ prepare, rows }) as unknown as Rows;

type Compared = {
  ours: number;
  peer: number;
  quotient: number;
  noise: number;
};

function median(numbers: readonly number[]): number {
  const sorted = [...numbers].sort((a, b) => a - b);
  return sorted[Math.floor(sorted.length / 2)] ?? Number.NaN;
}

/**
 * Runs ours and the peer strictly in turns, so that whatever else the machine does meets both, and
 * compares pair by pair. Whoever begins a round ends it too: what came last is still warm in the
 * processor, and how far one lies from itself is what the machine adds.
 */
export async function compare({ ours, peer, pairs = 15 }: Row): Promise<Compared> {
  const runs: { ours: number; peer: number; noise: number }[] = [];
  for (let pair = -1; pair < pairs; pair += 1) {
    const oursBegin = pair % 2 === 0;
    const first = await (oursBegin ? ours : peer)();
    const second = await (oursBegin ? peer : ours)();
    const again = await (oursBegin ? ours : peer)();
    const [our, their] = oursBegin ? [first, second] : [second, first];
    if (pair >= 0) runs.push({ ours: our, peer: their, noise: again / first }); // The first only warms up.
  }
  return {
    ours: median(runs.map((run) => run.ours)),
    peer: median(runs.map((run) => run.peer)),
    quotient: median(runs.map((run) => run.ours / run.peer)),
    noise: median(runs.map((run) => run.noise)),
  };
}
