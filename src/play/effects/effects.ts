import { create } from 'zustand';
import type { EventId } from '@/model/game/events';
import type { GemId } from '@/model/play/gems';
import type { GeodeEvent } from '@/model/play/geodes';
import type { Millis } from '@/model/records';
import { useUI } from '@/state/useUI';
import { onceSeen } from '@/ui/timing/onceSeen';

const COUNTERS = {
  fireworks: 0,
  emojiRain: 0,
  /** A coin drops into the jar. */
  coin: 0,
  /** What the worn theme lets loose. */
  chaos: 0,
  squiggleRun: 0,
  /** Today shakes. */
  shake: 0,
};

type Counter = keyof typeof COUNTERS;

type Effects = Readonly<Record<Counter, number>> & {
  /** The gem that was just won and isn't celebrated yet. */
  readonly gemCeremony: GemId | null;
  /** The note that was just finished, and carries a word of praise. */
  readonly slapped: string | null;
  /** A moment to count down to as if it were midnight; 0 for none. */
  readonly midnightTest: Millis;
  /** The kind of geode that a tester wants to crack. */
  readonly geodeTest: { readonly kind: GeodeEvent['kind'] } | null;
  /** The event of the idle game that a tester wants to see. */
  readonly eventTest: { readonly id: EventId } | null;
};

/** What is seen of Crazy Style for a moment. Each counter plays its effect once when it goes up. */
export const useEffects = create<Effects>()(() => ({
  ...COUNTERS,
  gemCeremony: null,
  slapped: null,
  midnightTest: 0,
  geodeTest: null,
  eventTest: null,
}));

/**
 * Plays these, each once and each from a frame of its own: what somebody tapped answers first. They draw
 * nothing while motion is reduced.
 *
 *     setOff('fireworks', 'confetti');
 */
export function setOff(...names: readonly (Counter | 'confetti')[]): void {
  for (const name of names) onceSeen(() => play(name));
}

function play(name: Counter | 'confetti'): void {
  if (name === 'confetti') useUI.setState((ui) => ({ confetti: ui.confetti + 1 }));
  else useEffects.setState((effects) => ({ [name]: effects[name] + 1 }));
}
