import { inTurns } from '@/model/inTurns';
import { listXP, onListDone } from '@/model/play/onListDone';
import type { Block, Millis } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { currentAppState } from '@/platform/appState';
import { after, now } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { isCrazy } from '@/ui/motion/crazy';
import { say } from '@/voice/say';
import { setOff, useEffects } from '../effects/effects';
import { hasOwnRain } from '../effects/themeEffects';
import { cheer, mention, reachedLevel, tellOfProgress, unlocked } from './tellOfProgress';

/** How long to wait, so that the toast about the finished list comes first. */
const NEWS_DELAY_MS: Millis = 1400;
const SLAP_MS: Millis = 4000;

/** For themes without a message of their own. */
const nextLine = inTurns([
  'LIST: DESTROYED 🎆🎆🎆',
  'ALL DONE. GO OFF 🎉',
  'You finished it!!! 🏆',
  'Victory lap time 🏁🏁',
]);

/** Counts a list whose last open item was ticked, and celebrates it. */
export function recordListDone({ id, createdAt }: Block): void {
  if (!isCrazy()) return;
  const { settings, updateSettings } = useNotes.getState();
  const moment = now();
  const { progress, combo, levelUp, fresh } = onListDone(
    settings.crazyProgress,
    new Date(moment),
    todayKey(moment),
    createdAt,
  );
  updateSettings({ crazyProgress: progress });

  if (currentAppState() !== 'active') return;
  setOff('fireworks', hasOwnRain(settings.theme) ? 'emojiRain' : 'confetti');
  if (combo > 1) setOff('shake');
  slap(id);
  if (!say('allDone')) shout(nextLine(Math.random));
  after(NEWS_DELAY_MS, () =>
    tellOfProgress(unlocked(fresh), reachedLevel(levelUp), comboNews(combo)),
  );
}

/** Shows a toast that the next one replaces. */
const shout = (message: string) =>
  useUI.getState().showToast({ kind: 'fun', message, durationMs: 2200, inPassing: true });

let peelOff = () => {};

function slap(blockId: string): void {
  peelOff();
  useEffects.setState({ slapped: blockId });
  peelOff = after(SLAP_MS, () => useEffects.setState({ slapped: null }));
}

function comboNews(combo: number) {
  if (combo < 2) return null;
  const message = `🔗 COMBO ×${combo}! +${listXP(combo)} XP`;
  return combo > 2 ? cheer(message) : mention(message);
}
