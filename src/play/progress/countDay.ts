import { sizeOf } from '@/model/layeredMap';
import { checkWider } from '@/model/play/checkWider';
import { openedOn } from '@/model/play/openedOn';
import { todayKey } from '@/model/time/dayKey';
import { now } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { isCrazy } from '@/ui/motion/crazy';
import { tellOfProgress, unlocked } from './tellOfProgress';

/** Counts today for the streak, if it hasn't been counted yet. */
export function countDay(): void {
  const { settings, updateSettings } = useNotes.getState();
  const { crazyStreak: streak } = settings;
  const crazyStreak = openedOn(streak, todayKey(now()));
  if (crazyStreak !== streak) {
    updateSettings({ crazyStreak });
    if (crazyStreak.freezeWeek !== streak.freezeWeek) {
      const message = `❄️ Streak freeze used. ${crazyStreak.count} days and counting`;
      useUI.getState().showToast({ kind: 'fun', message, durationMs: 3200 });
    }
  }
  checkWiderProgress();
}

/** Awards achievements that don't depend on a tick: for pages, the streak, gems and geodes. */
export function checkWiderProgress(): void {
  if (!isCrazy()) return;
  const { data, settings, updateSettings } = useNotes.getState();
  const { progress, fresh } = checkWider(settings.crazyProgress, now(), {
    pages: sizeOf(data.pages),
    streak: settings.crazyStreak.count,
    gems: settings.gemsWon,
    geodes: settings.geodes.cracked,
  });
  if (fresh.length === 0) return;
  updateSettings({ crazyProgress: progress });
  tellOfProgress(unlocked(fresh));
}
