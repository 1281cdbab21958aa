import type { Millis } from '@/model/records';
import type { CrazyProgress } from './crazyProgress';

type AchievementRow = {
  readonly id: string;
  readonly emoji: string;
  readonly name: string;
  /** How it is earned. */
  readonly about: string;
};

/** In the order in which they are shown. */
export const ACHIEVEMENTS = [
  {
    id: 'first',
    emoji: '✅',
    name: 'First Tick',
    about: 'Tick something off in Crazy Style',
  },
  { id: 'hundred', emoji: '💯', name: 'Centurion', about: '100 ticks' },
  { id: 'thousand', emoji: '🏔️', name: 'Summit', about: '1,000 ticks' },
  {
    id: 'night',
    emoji: '🦉',
    name: 'Night Owl',
    about: 'Tick something between midnight and 4 am',
  },
  { id: 'early', emoji: '🐓', name: 'Early Bird', about: 'Tick something before 6 am' },
  {
    id: 'speed',
    emoji: '⚡',
    name: 'Speed Demon',
    about: 'Finish a list within a minute of starting it',
  },
  { id: 'triple', emoji: '🎯', name: 'Triple Threat', about: 'Finish 3 lists in a day' },
  { id: 'lunch', emoji: '🥪', name: 'Before Lunch', about: 'Finish 5 lists before noon' },
  { id: 'combo', emoji: '🔗', name: 'Combo Breaker', about: 'A ×3 combo' },
  { id: 'shiny', emoji: '✨', name: 'Shiny!', about: 'Find a shiny tick' },
  { id: 'crit', emoji: '💥', name: 'Critical', about: 'Land a critical tick' },
  { id: 'collector', emoji: '📚', name: 'Collector', about: '10 pages' },
  { id: 'week', emoji: '🔥', name: 'On Fire', about: 'A 7-day streak' },
  { id: 'month', emoji: '🌈', name: 'Unstoppable', about: 'A 30-day streak' },
  { id: 'gem', emoji: '💎', name: 'Gem Hunter', about: 'Find a gem in a geode' },
  { id: 'geologist', emoji: '⛏️', name: 'Geologist', about: 'Crack 50 geodes' },
  { id: 'legend', emoji: '👑', name: 'Legendary', about: 'Find a legendary gem' },
  { id: 'level10', emoji: '🏆', name: 'Double Digits', about: 'Reach level 10' },
] as const satisfies readonly AchievementRow[];

export type Achievement = (typeof ACHIEVEMENTS)[number];
export type AchievementId = Achievement['id'];

export type EarnOutcome = {
  readonly progress: CrazyProgress;
  /** What was earned just now. */
  readonly fresh: readonly AchievementId[];
};

/**
 * Marks those that have come true and aren't earned yet, in this order:
 *
 *     earn(progress, { first: true, hundred: ticks >= 100 }, now)
 */
export function earn(
  progress: CrazyProgress,
  reached: Readonly<Partial<Record<AchievementId, boolean>>>,
  at: Millis,
): EarnOutcome {
  const ids = Object.keys(reached) as AchievementId[];
  const fresh = ids.filter((id) => reached[id] && !Object.hasOwn(progress.earned, id));
  if (fresh.length === 0) return { progress, fresh };
  const earned = { ...progress.earned, ...Object.fromEntries(fresh.map((id) => [id, at])) };
  return { progress: { ...progress, earned }, fresh };
}
