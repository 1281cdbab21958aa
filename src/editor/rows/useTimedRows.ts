import type { Row } from '@/model/records';
import { useSameList } from './useSameList';

/** A row with its time as it is shown. */
export type Timed<R extends Row> = R & { readonly shown: string };

const timed = new WeakMap<Row, Timed<Row>>();

function withTime<R extends Row>(row: R, shown: string): Timed<R> {
  const known = timed.get(row);
  if (known?.shown === shown) return known as Timed<R>;
  const made = { ...row, shown };
  timed.set(row, made);
  return made;
}

/**
 * The rows with their times, which may depend on those around them. Each stays the same object
 * while nothing in it changes, and then doesn't re-render, even in another place.
 */
export const useTimedRows = <R extends Row>(rows: readonly R[], times: readonly string[]) =>
  useSameList(rows.map((row, index) => withTime(row, times[index] ?? '')));
