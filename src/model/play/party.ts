import type { Millis } from '@/model/records';

const PARTY_MS: Millis = 10_000;
export const PARTY_STEP_MS: Millis = 500;

const PARTY_COLOURS = [
  '#EC4899',
  '#F97316',
  '#EAB308',
  '#22C55E',
  '#06B6D4',
  '#6366F1',
  '#A855F7',
] as const;

/** The accent colour `elapsed` milliseconds after a party began, or null when it is over. */
export function partyColour(elapsed: Millis): string | null {
  if (elapsed < 0 || elapsed >= PARTY_MS) return null;
  return PARTY_COLOURS[Math.floor(elapsed / PARTY_STEP_MS) % PARTY_COLOURS.length] ?? null;
}
