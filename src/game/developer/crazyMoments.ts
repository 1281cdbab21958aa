import { router } from 'expo-router';
import { MAX_LEVEL, xpFor } from '@/model/game/levels';
import { after, now } from '@/platform/clock';
import { setOff, useEffects } from '@/play/effects/effects';
import { awardMaxed } from '@/play/gems/awardMaxed';
import { PLAY } from '@/play/playFile';
import { ask, tell } from '@/ui/dialog/dialog';
import { isCrazy } from '@/ui/motion/crazy';
import { currentSave, save } from '../kit/saved';
import { say } from '../kit/tell';
import { onToday } from './onToday';

const ON_TODAY = {
  'Party Colours': () => PLAY.whenLoaded(({ startParty }) => startParty()),
  'Theme Chaos': () => PLAY.whenLoaded(({ fireChaos }) => fireChaos()),
  'Squiggle Run': () => setOff('squiggleRun'),
  'Coin in the Jar': () => PLAY.whenLoaded(({ dropCoin }) => dropCoin()),
  'Hype Toast': () => PLAY.whenLoaded(({ hypeFor }) => say(hypeFor(40, 0)?.line ?? '', 2200)),
  'Midnight Countdown': () => useEffects.setState({ midnightTest: now() + 10_400 }),
  'Max Sir Vuvazeruvud': maxHero,
};

const GEODES = {
  'Geode Cluster': 'cluster',
  'Rolling Geode': 'roll',
  'Weak Spot Geode': 'weakspot',
} as const;

/** Lets testers choose one of Crazy Style's rare effects. */
export async function crazyMoments(): Promise<void> {
  if (!isCrazy()) {
    return tell(
      'Crazy Style is off',
      'Turn on Crazy Style (and leave Reduce Motion and Low Sensory off) to see these.',
    );
  }
  const moments = Object.keys(ON_TODAY) as (keyof typeof ON_TODAY)[];
  const geodes = Object.keys(GEODES) as (keyof typeof GEODES)[];
  const answer = await ask('Crazy Moments', 'Shown on Today (geodes in All Crazy Widgets).', [
    ...[...moments, ...geodes].map((label) => ({ label })),
    { label: 'Cancel', kind: 'cancel' },
  ]);
  if (answer === 'Cancel') return;
  if (answer in ON_TODAY) return onToday(1200, ON_TODAY[answer as keyof typeof ON_TODAY]);
  const kind = GEODES[answer as keyof typeof GEODES];
  router.push('/settings/crazy-widgets');
  after(800, () => useEffects.setState({ geodeTest: { kind } }));
}

function maxHero(): void {
  const game = currentSave();
  const most = xpFor(MAX_LEVEL);
  const xp = { ...game.xp };
  for (const skill of Object.keys(xp) as (keyof typeof xp)[]) xp[skill] = most;
  save({ ...game, xp });
  awardMaxed();
}
