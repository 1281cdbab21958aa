import { useNotes } from '@/state/useNotes';
import { isCrazy } from '@/ui/motion/crazy';
import { buzz } from './buzz';
import { setOff } from './effects';
import { chaosFor } from './themeEffects';

/** Plays the theme's own effect, with its haptics. Themes without one let the squiggle run. */
export function fireChaos(): void {
  if (!isCrazy()) return;
  const { move, buzz: pattern } = chaosFor(useNotes.getState().settings.theme);
  setOff(move === 'squiggle' ? 'squiggleRun' : 'chaos');
  if (move !== 'squiggle') buzz(pattern);
}
