import type { Millis } from '@/model/records';

export type Verdict = {
  /** How far it was from ten seconds. */
  readonly off: Millis;
  readonly line: string;
};

const DARE_MS: Millis = 10_000;

/** What to say to a player who tried to stop at ten seconds without looking. */
export function stopwatchVerdict(elapsed: Millis): Verdict {
  const off = Math.abs(elapsed - DARE_MS);
  return { off, line: lineFor(off) };
}

function lineFor(off: Millis): string {
  if (off === 0) return 'EXACTLY 10.00! Legend 🏆';
  if (off < 50) return 'Unreal. So close 🔥';
  if (off < 200) return 'Very nice timing';
  return off < 1000 ? 'Not bad at all' : 'Was that on purpose?';
}
