import { ACHIEVEMENTS, type AchievementId } from '@/model/play/achievements';
import { levelTitle } from '@/model/play/crazyLevel';
import { useUI } from '@/state/useUI';
import { whenNotWriting } from '@/state/whenNotWriting';
import { notificationAsync } from '@/ui/haptics';
import { setOff } from '../effects/effects';
import { startParty } from '../effects/startParty';

type News = {
  readonly message: string;
  readonly cheers?: boolean;
  /** Dropped, not queued, if another toast is shown. */
  readonly inPassing?: boolean;
};

/**
 * Shows a toast for the first of these that isn't null. Some come seconds after what the user did. If they write by then,
 * the news waits: its fireworks would fly over their words.
 */
export function tellOfProgress(...news: readonly (News | null)[]): void {
  const first = news.find((one) => one !== null);
  if (first?.inPassing) show(first);
  else if (first) whenNotWriting(() => show(first));
}

function show({ message, cheers, inPassing }: News): void {
  const durationMs = cheers ? 3200 : 2400;
  useUI.getState().showToast({ kind: 'fun', message, durationMs, inPassing });
  if (!cheers) return;
  void notificationAsync('success');
  setOff('fireworks');
  startParty();
}

/** The news about the first unlocked achievement. The user finds the others among the trophies. */
export function unlocked([first]: readonly AchievementId[]): News | null {
  const found = ACHIEVEMENTS.find(({ id }) => id === first);
  return found ? cheer(`🏆 Unlocked: ${found.emoji} ${found.name}`) : null;
}

/** The news about a new level. Names its title, because the user may have reached the next level when they read it. */
export const reachedLevel = (level: number | null): News | null =>
  level === null ? null : cheer(`⬆️ LEVEL ${level}: ${levelTitle(level)}`);

/** News with fireworks and a party. */
export const cheer = (message: string): News => ({ message, cheers: true });
export const mention = (message: string): News => ({ message });
/** News that would be outdated after another toast. */
export const inPassing = (message: string): News => ({ message, inPassing: true });
