// What the lists of the application name. Each is next to nothing until somebody wants it.
import { useEffect } from 'react';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { useEffects } from './effects/effects';
import { PLAY } from './playFile';
import { recordProgress } from './recordProgress';

/** What is seen over every screen for a moment, and what counts while Crazy Style is on. */
export function OverScreens() {
  const isOn = useNotes(({ settings }) => settings.crazyStyle);
  const isCelebrated = useUI(({ confetti }) => confetti > 0);
  const isCalled = useEffects(({ fireworks, emojiRain, gemCeremony }) =>
    Boolean(fireworks || emojiRain || gemCeremony),
  );
  useEffect(recordProgress, []);
  const play = PLAY.use(isOn || isCelebrated || isCalled);
  return play && <play.OverScreens />;
}
