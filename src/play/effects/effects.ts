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
  /** The theme's own effect: see `ChaosLayer`. */
  chaos: 0,
  squiggleRun: 0,
  /** Today shakes. */
  shake: 0,
};

type Counter = keyof typeof COUNTERS;

type Effects = Readonly<Record<Counter, number>> & {
  /** A newly won gem that `GemCeremony` must celebrate. */
  readonly gemCeremony: GemId | null;
  /** The note with the sticker for a finished list: see `Slap`. */
  readonly slapped: string | null;
  /** A moment to count down to as if it were midnight; 0 for none. */
  readonly midnightTest: Millis;
  /** The kind of geode that a tester wants to crack. */
  readonly geodeTest: { readonly kind: GeodeEvent['kind'] } | null;
  /** The event of the idle game that a tester wants to see. */
  readonly eventTest: { readonly id: EventId } | null;
};

/** The current effects of Crazy Style. Increasing a counter plays its effect once. */
export const useEffects = create<Effects>()(() => ({
  ...COUNTERS,
  gemCeremony: null,
  slapped: null,
  midnightTest: 0,
  geodeTest: null,
  eventTest: null,
}));

/**
 * Plays each of these effects once, starting in a frame of its own, so that the screen shows the result of a tap first.
 * With reduced motion they render nothing.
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
