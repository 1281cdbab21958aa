export const PET_LINES = {
  ecstatic: 'SO many ticks! Best day ever!',
  happy: 'Ooh, a tick! Do another!',
  okay: 'Tick something off? I love that.',
  sulking: 'You were gone for ages. Hmph.',
  asleep: 'Zzz… (it’s late, go to bed too)',
} as const;

export type PetMood = keyof typeof PET_LINES;

/** How the pet feels, `daysAway` after it was last seen, at this hour of the day. */
export function petMood(doneToday: number, daysAway: number, hour: number): PetMood {
  if (hour >= 23 || hour < 6) return 'asleep';
  if (daysAway >= 2) return 'sulking';
  if (doneToday >= 5) return 'ecstatic';
  return doneToday >= 1 ? 'happy' : 'okay';
}
