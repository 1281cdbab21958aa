const HYPE = [
  [40, '👍 Wow, a whole paragraph'],
  [100, '🔥 A hundred words. You’re on fire'],
  [200, '📣 Two hundred words? Novelist behaviour'],
  [350, '🏃 Don’t stop now, you’re flying'],
] as const;
const HYPE_EVERY = 250;
const [LAST] = HYPE[3];

/** Cheers for more words than `HYPE` has, in turn. */
const MORE = [
  '🎤 The words! They keep coming!',
  '🧠 Big brain hours',
  '✍️ Somebody get this person a publisher',
  '🚀 Unstoppable typing detected',
  '🥵 The keyboard is sweating',
] as const;

export type Hype = { readonly line: string; readonly hyped: number };

/** The next number of words above `n` that is worth a cheer. */
export function nextHype(n: number): number {
  const [next] = HYPE.find(([words]) => words > n) ?? [];
  return next ?? LAST + (Math.floor((n - LAST) / HYPE_EVERY) + 1) * HYPE_EVERY;
}

/** The cheer for `gained` new words, or null while there is none beyond the last one, at `hyped` words. */
export function hypeFor(gained: number, hyped: number): Hype | null {
  let reached = hyped;
  while (gained >= nextHype(reached)) reached = nextHype(reached);
  return reached === hyped ? null : { line: lineFor(reached), hyped: reached };
}

const lineFor = (words: number): string =>
  HYPE.find(([at]) => at === words)?.[1] ??
  MORE[Math.floor(words / HYPE_EVERY) % MORE.length] ??
  MORE[0];
