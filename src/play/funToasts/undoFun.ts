import type { Millis } from '@/model/records';
import type { FunEvent } from './FunEvent';

const UNDO_QUIP_CHANCE = 0.25;
const UNDO_QUIPS = ['Oops, put back ↩︎', 'As you were', 'Rewound ⏪'] as const;
const CHANGED_MIND_MS: Millis = 120_000;

/** Sometimes a playful message after an undo. Both parameters are random numbers from 0 to 1. */
export function undoQuip(chance: number, choice: number): string | null {
  if (chance >= UNDO_QUIP_CHANCE) return null;
  return UNDO_QUIPS[Math.floor(choice * UNDO_QUIPS.length) % UNDO_QUIPS.length] ?? null;
}

/** An event if the user has undone two deletions within a short time. `times` has the time of each undo. */
export function changedMind(times: readonly Millis[], now: Millis): FunEvent | null {
  if (times.filter((time) => now - time < CHANGED_MIND_MS).length < 2) return null;
  return { key: 'changed-mind', message: 'Changed your mind? Happens.', once: false };
}
