import { FOR_TESTERS } from '@/platform/testers';
import { CrazyWidgets } from '@/play/playful';
import { GAME } from './gameFile';

/** All there is to play with on Today, on one screen. */
export function CrazyWidgetsScreen() {
  const game = GAME.use(FOR_TESTERS);
  return <CrazyWidgets first={game && <game.Wiggleton />} />;
}
