import { useEffect } from 'react';
import { currentAppState } from '@/platform/appState';
import { useNotes } from '@/state/useNotes';
import { useCrazy } from '@/ui/motion/crazy';
import { followToday } from '@/ui/time/followToday';
import { Confetti } from './effects/Confetti';
import { EmojiRain } from './effects/EmojiRain';
import { Fireworks } from './effects/Fireworks';
import { countDay } from './progress/countDay';

/** Each lies above the ones before it. */
export function OverScreens() {
  const isCrazy = useCrazy();
  const countsDays = useNotes(({ settings }) => settings.crazyStyle);
  useEffect(() => {
    if (countsDays) return countDays();
  }, [countsDays]);
  return (
    <>
      <Confetti />
      <Fireworks />
      <EmojiRain />
      {isCrazy && null}
    </>
  );
}

/** Also for somebody who has it open over midnight. */
function countDays(): () => void {
  countDay();
  return followToday(() => {
    if (currentAppState() === 'active') countDay();
  });
}
