import { useEffect } from 'react';
import { currentAppState } from '@/platform/appState';
import { useNotes } from '@/state/useNotes';
import { useCrazy } from '@/ui/motion/crazy';
import { followToday } from '@/ui/time/followToday';
import { GemCeremony } from './ceremony/GemCeremony';
import { ChaosLayer } from './effects/ChaosLayer';
import { launchRun } from './effects/launchRun';
import { MidnightCountdown } from './effects/MidnightCountdown';
import { SquiggleRun } from './effects/SquiggleRun';
import { countDay } from './progress/countDay';

/** Crazy Style's effects over all screens, later ones above earlier ones. */
export function OverScreens() {
  const isCrazy = useCrazy();
  const countsDays = useNotes(({ settings }) => settings.crazyStyle);
  useEffect(() => (countsDays ? countDays() : undefined), [countsDays]);
  useEffect(() => (isCrazy ? launchRun() : undefined), [isCrazy]);
  return (
    <>
      <GemCeremony />
      {isCrazy && (
        <>
          <ChaosLayer />
          <SquiggleRun />
          <MidnightCountdown />
        </>
      )}
    </>
  );
}

/** Counts today for the streak, and each new day on which the application stays open over midnight. */
function countDays(): () => void {
  countDay();
  return followToday(() => {
    if (currentAppState() === 'active') countDay();
  });
}
