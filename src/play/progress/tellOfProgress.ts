import { ACHIEVEMENTS, type AchievementId } from '@/model/play/achievements';
import { levelTitle } from '@/model/play/crazyLevel';
import { useUI } from '@/state/useUI';
import { notificationAsync } from '@/ui/haptics';
import { setOff } from '../effects/effects';
import { startParty } from '../effects/startParty';

type News = {
  readonly message: string;
  readonly cheers?: boolean;
  /** It is said now or never. */
  readonly inPassing?: boolean;
};

/** What to say of something won; the first that there is. */
export function tellOfProgress(...news: readonly (News | null)[]): void {
  const first = news.find((one) => one !== null);
  if (!first) return;
  const { message, cheers, inPassing } = first;
  const durationMs = cheers ? 3200 : 2400;
  useUI.getState().showToast({ kind: 'fun', message, durationMs, inPassing });
  if (!cheers) return;
  void notificationAsync('success');
  setOff('fireworks');
  startParty();
}

/** Only the first of them: the others show among the trophies. */
export function unlocked([first]: readonly AchievementId[]): News | null {
  const found = ACHIEVEMENTS.find(({ id }) => id === first);
  return found ? cheer(`🏆 Unlocked: ${found.emoji} ${found.name}`) : null;
}

/** With the title of that level: by the time of the toast the user may have reached the next one. */
export const reachedLevel = (level: number | null): News | null =>
  level === null ? null : cheer(`⬆️ LEVEL ${level}: ${levelTitle(level)}`);

/** With fireworks and a party. */
export const cheer = (message: string): News => ({ message, cheers: true });
export const mention = (message: string): News => ({ message });
/** For what is over when another toast has gone. */
export const inPassing = (message: string): News => ({ message, inPassing: true });
