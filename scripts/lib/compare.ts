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
 * Runs ours and the peer in turns, so that whatever else the machine does meets both, and compares
 * pair by pair. The peer runs against itself too: how far that lies from 1 is what the machine adds.
 */
export async function compare({ ours, peer, pairs = 15 }: Row): Promise<Compared> {
  const runs: { ours: number; peer: number; again: number }[] = [];
  for (let pair = -1; pair < pairs; pair += 1) {
    const run = { ours: await ours(), peer: await peer(), again: await peer() };
    if (pair >= 0) runs.push(run); // The first only warms up.
  }
  return {
    ours: median(runs.map((run) => run.ours)),
    peer: median(runs.map((run) => run.peer)),
    quotient: median(runs.map((run) => run.ours / run.peer)),
    noise: median(runs.map((run) => run.again / run.peer)),
  };
}
