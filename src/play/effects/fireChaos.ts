import { chaosFor } from '@/play/effects/themeEffects';
import { useNotes } from '@/state/useNotes';
import { isCrazy } from '@/ui/motion/crazy';
import { buzz } from './buzz';
import { setOff } from './effects';

/** Lets loose what the chosen theme has for that; the others have the squiggle. */
export function fireChaos(): void {
  if (!isCrazy()) return;
  const { move, buzz: pattern } = chaosFor(useNotes.getState().settings.theme);
  setOff(move === 'squiggle' ? 'squiggleRun' : 'chaos');
  if (move !== 'squiggle') buzz(pattern);
}
