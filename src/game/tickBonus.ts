import { tickBonus } from '@/model/game/gainXp';
import { hearOf } from '@/state/happenings';
import { isCrazy } from '@/ui/motion/crazy';
import { onceSeen } from '@/ui/onceSeen';
import { fresh, save } from './kit/saved';
import { awardMaxed } from './kit/tell';

/** What is ticked off trains the hero too. */
export const startTickBonus = (): (() => void) =>
  hearOf('ticked', () => {
    if (isCrazy()) onceSeen(train);
  });

function train(): void {
  const { w, levelUp } = tickBonus(fresh());
  save(w);
  if (levelUp) awardMaxed();
}
