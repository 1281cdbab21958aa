import type { Millis } from '@/model/records';
import type { Colour } from '@/theme/colour';

export type MoodDecoration = 'partyHat' | 'ghost' | 'snow' | 'sparkle' | 'pi';

/** The look of the squiggle after the application's name on a special day. */
export type SquiggleMood = {
  readonly decoration?: MoodDecoration;
  /** Replaces its usual colour. */
  readonly color?: Colour;
  readonly shiver?: true;
};

/** The squiggle's birthday, such as '05-17'. Not decided yet. */
const BIRTHDAY = '';
/** Taps further apart than this don't count as one series. */
export const TAP_GAP_MS: Millis = 1500;
/** Without a touch for this long, the squiggle falls asleep. */
export const SLEEPY_AFTER_MS: Millis = 120_000;
/** The probability that it waves when the application starts. */
export const WAVE_CHANCE = 0.05;

const SNOW: SquiggleMood = { decoration: 'snow' };
const MOODS: Readonly<Record<string, SquiggleMood>> = {
  '01-01': { decoration: 'sparkle', color: '#E0A100' },
  '03-14': { decoration: 'pi' },
  '10-31': { decoration: 'ghost', color: '#F97316' },
  '12-24': SNOW,
  '12-25': SNOW,
  '12-26': SNOW,
};

/** The mood of a special day, else null: `squiggleMood(new Date(2027, 9, 31))` has a ghost. */
export function squiggleMood(date: Date, birthday = BIRTHDAY): SquiggleMood | null {
  const day = date.getDate();
  const key = [date.getMonth() + 1, day].map((part) => String(part).padStart(2, '0')).join('-');
  if (key === birthday) return { decoration: 'partyHat' };
  const isFriday13 = day === 13 && date.getDay() === 5;
  return MOODS[key] ?? (isFriday13 ? { shiver: true } : null);
}

/** The trick after this many taps in a series. */
export function tapTrick(count: number): 'spin' | 'dizzy' | null {
  if (count === 20) return 'dizzy';
  return count === 5 ? 'spin' : null;
}
