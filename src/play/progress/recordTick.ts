import { tickBonus } from '@/model/game/gainXp';
import { addToJar } from '@/model/play/crazyJar';
import { XP } from '@/model/play/crazyLevel';
import { onTick } from '@/model/play/onTick';
import { todayKey } from '@/model/time/dayKey';
import { currentAppState } from '@/platform/appState';
import { now } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { impactAsync } from '@/ui/haptics';
import { isCrazy } from '@/ui/motion/crazy';
import { awardMaxed } from '../gems/awardMaxed';
import { showCoin } from './dropCoin';
import { cheer, inPassing, reachedLevel, tellOfProgress, unlocked } from './tellOfProgress';

/** Counts one ticked item, also from a widget. This also trains the hero of the idle game. */
export function recordTick(): void {
  if (!isCrazy()) return;
  const { settings, updateSettings } = useNotes.getState();
  const moment = now();
  const { progress, fresh, levelUp, shiny, crit } = onTick(
    settings.crazyProgress,
    new Date(moment),
    Math.random(),
    Math.random(),
  );
  const hero = tickBonus(settings.wiggleton);
  updateSettings({
    crazyProgress: progress,
    crazyJar: addToJar(settings.crazyJar, todayKey(moment)),
    wiggleton: hero.game,
  });
  if (hero.levelUp) awardMaxed();

  // The item was ticked on a widget, so the user wouldn't see the rest.
  if (currentAppState() !== 'active') return;
  showCoin(crit);
  const achievement = unlocked(fresh);
  const level = reachedLevel(levelUp);
  if (crit && !achievement && !level) void impactAsync('heavy');
  tellOfProgress(
    achievement,
    level,
    shiny ? cheer(`✨ SHINY TICK! +${XP.shiny} XP`) : null,
    crit ? inPassing(`💥 CRITICAL TICK! +${XP.crit} XP`) : null,
  );
}
