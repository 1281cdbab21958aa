import { inTurns } from '@/model/inTurns';

const nextCheer = inTurns([
  'YES! 🔥',
  'Another one!! 🙌',
  'Unstoppable 💥',
  'Look at you go 🚀',
  'Tick tick BOOM 🎆',
  'Absolute legend ⭐',
  'Main character energy ✨',
  'Who’s crushing it? YOU 💪',
]);

const BURST_CHANCE = 0.02;
const CHEER_CHANCE = 0.35;

type TickLuck = { readonly bursts: boolean; readonly cheer: string | undefined };

/** What comes on top of a tick: now and then a small burst, and in Crazy Style also a cheer. */
export function tickLuck(funExtras: boolean, crazy: boolean, random: () => number): TickLuck {
  const cheers = crazy && random() < CHEER_CHANCE;
  return {
    bursts: crazy || (funExtras && random() < BURST_CHANCE),
    cheer: cheers ? nextCheer(random) : undefined,
  };
}
