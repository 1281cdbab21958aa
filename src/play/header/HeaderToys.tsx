import { CoinJar } from './CoinJar';
import { StreakFlame } from './StreakFlame';

/** What stands beside the application's name. */
export const HeaderToys = () => (
  <>
    <StreakFlame />
    <CoinJar />
  </>
);
