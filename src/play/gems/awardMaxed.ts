import { maxed } from '@/model/game/gainXp';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { winGem } from './winGem';

/** Awards the hero's own theme once every skill is at 99. */
export function awardMaxed(): void {
  if (!maxed(useNotes.getState().settings.wiggleton) || !winGem('wiggleton', 1200)) return;
  const message = '⚔️ Every skill and combat at 99! Arise, Sir Vuvazeruvud. His theme is yours';
  useUI.getState().showToast({ kind: 'fun', message, durationMs: 5000 });
}
