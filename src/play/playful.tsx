// What the lists of the application name. Each is next to nothing until somebody wants it.
import { Redirect } from 'expo-router';
import { type ComponentProps, type ReactNode, useEffect, useState } from 'react';
import { isGem } from '@/model/play/gems';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { FOR_TESTERS } from '@/platform/testers';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { useWriting } from '@/state/useWriting';
import { useTheme } from '@/theme/useTheme';
import { useCrazy } from '@/ui/motion/crazy';
import { useEffects } from './effects/effects';
import { PLAY } from './playFile';

type Play = typeof import('./pieces');

/** What is seen over every screen for a moment, and what counts while Crazy Style is on. */
export function OverScreens() {
  const isOn = useNotes(({ settings }) => settings.crazyStyle);
  const isThrown = useUI(({ confetti }) => confetti > 0);
  const isCalled = useEffects(
    ({ fireworks, gemCeremony }) => fireworks > 0 || gemCeremony !== null,
  );
  const play = PLAY.use(isOn || isThrown || isCalled);
  return play && <play.OverScreens />;
}

/** The streak and the jar beside the application's name. */
export function HeaderToys() {
  const isOn = useCrazy();
  const play = PLAY.use(isOn);
  return play && <play.HeaderToys />;
}

/** The new tab is on the screen by then. */
const TAB_FIRST_MS: Millis = 40;

/** The squiggle that lives on the tab bar, unless somebody writes there. */
export function TabMascot({ tab }: { tab: number }) {
  const isOn = useCrazy();
  const writing = useWriting();
  const play = PLAY.use(isOn);
  const [reached, setOut] = useState(tab);
  useEffect(() => after(TAB_FIRST_MS, () => setOut(tab)), [tab]);
  return play && !writing && <play.Mascot tab={reached} />;
}

/** Something to play with below Today's notes, unless somebody writes or moves one. */
export function CrazyExtras({ dragging }: { dragging: boolean }) {
  const isOn = useCrazy();
  const writing = useWriting();
  const play = PLAY.use(isOn);
  return play && <play.CrazyExtras hidden={writing || dragging} />;
}

export function Screensaver() {
  const isOn = useCrazy();
  const play = PLAY.use(isOn);
  return play && <play.Screensaver />;
}

/** A word of praise on a note that was just finished. */
export function Slap(slap: ComponentProps<Play['Slap']>) {
  return useSlapped(slap.blockId) && <Slapped {...slap} />;
}

/** Whether the note carries one, for what would lie over it. */
export const useSlapped = (blockId: string) => useEffects(({ slapped }) => slapped === blockId);

function Slapped(slap: ComponentProps<Play['Slap']>) {
  const play = PLAY.use(true);
  return play && <play.Slap {...slap} />;
}

/** Under Today's heading, for who wears a gem. */
export function GoldRule() {
  const { gem } = useTheme();
  const play = PLAY.use(gem !== null);
  return play && <play.GoldRule />;
}

/** Over the application's name, which a gem gilds. */
export function WordmarkGleam({ size }: { size: number }) {
  const { gem } = useTheme();
  const play = PLAY.use(gem !== null);
  return play && <play.WordmarkGleam size={size} />;
}

/** What flies off a box of this size that was just ticked, for who wears a gem. */
export function TickBurst({ size }: { size: number }) {
  const { gem } = useTheme();
  const play = PLAY.use(gem !== null);
  return play && isGem(gem) && <play.TickBurst gem={gem} size={size} />;
}

export function Trophies() {
  const play = PLAY.use(true);
  return play && <play.Trophies />;
}

/** The gallery of cards and games, for testers. Everybody else is sent to the settings. */
export function CrazyWidgets({ first }: { first: ReactNode }) {
  const play = PLAY.use(FOR_TESTERS);
  if (!FOR_TESTERS) return <Redirect href="/settings" />;
  return play && <play.AllWidgets first={first} />;
}
