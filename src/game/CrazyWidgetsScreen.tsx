import { FOR_TESTERS } from '@/platform/testers';
import { CrazyWidgets } from '@/play/playful';
import { GAME } from './gameFile';

/** All cards and games of Today on one screen, for testers. */
export function CrazyWidgetsScreen() {
  const game = GAME.use(FOR_TESTERS);
  return <CrazyWidgets first={game && <game.Wiggleton />} />;
}
