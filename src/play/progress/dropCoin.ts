import { addToJar } from '@/model/play/crazyJar';
import { todayKey } from '@/model/time/dayKey';
import { after } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { isCrazy } from '@/ui/motion/crazy';
import { setOff } from '../effects/effects';
import { fireChaos } from '../effects/fireChaos';
import { chaosOnTick } from '../effects/themeEffects';

const CHAOS_DELAY_MS = 350;

/** Shows the coin of a tick, and sometimes the theme's own effect after it. */
export function showCoin(crit: boolean): void {
  setOff('coin');
  if (chaosOnTick(Math.random(), crit)) after(CHAOS_DELAY_MS, fireChaos);
}

/** Adds a coin to today's jar without a tick, for testers. */
export function dropCoin(): void {
  if (!isCrazy()) return;
  const { settings, updateSettings } = useNotes.getState();
  updateSettings({ crazyJar: addToJar(settings.crazyJar, todayKey()) });
  showCoin(false);
}
