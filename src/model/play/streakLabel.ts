import { howMany } from '@/model/text/howMany';

export type FlameTier = 'ember' | 'fire' | 'blue' | 'rainbow';

/** The flame for the length of a streak. */
export function flameTier(days: number): FlameTier | null {
  if (days < 1) return null;
  if (days < 5) return 'ember';
  if (days < 10) return 'fire';
  return days < 25 ? 'blue' : 'rainbow';
}

const FLAMES: Readonly<Record<FlameTier, string>> = {
  ember: '',
  fire: ' 🔥',
  blue: ' 💙🔥',
  rainbow: ' 🌈🔥',
};

/** `streakLabel(7)` is "7 days 🔥". */
export function streakLabel(days: number): string {
  const tier = flameTier(days);
  return howMany(days, 'day') + (tier ? FLAMES[tier] : '');
}
