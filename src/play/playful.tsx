// Small components for the rest of the application. Each loads its real code only when it is needed.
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

/** The effects over all screens. Also counts days for the streak while Crazy Style is on. */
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

/** How long the mascot waits before it hops, so that the new tab is rendered first. */
const TAB_FIRST_MS: Millis = 40;

/** The mascot on the tab bar. Hidden while the user writes. */
export function TabMascot({ tab }: { tab: number }) {
  const isOn = useCrazy();
  const writing = useWriting();
  const play = PLAY.use(isOn);
  const [reached, setOut] = useState(tab);
  useEffect(() => after(TAB_FIRST_MS, () => setOut(tab)), [tab]);
  return play && !writing && <play.Mascot tab={reached} />;
}

/** A card and a game below Today's notes. Hidden while the user writes or moves a note. */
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

/** A sticker with praise on a note whose list was just finished. */
export function Slap(slap: ComponentProps<Play['Slap']>) {
  return useSlapped(slap.blockId) && <Slapped {...slap} />;
}

/** Whether the note has such a sticker. For components that would cover it. */
export const useSlapped = (blockId: string) => useEffects(({ slapped }) => slapped === blockId);

function Slapped(slap: ComponentProps<Play['Slap']>) {
  const play = PLAY.use(true);
  return play && <play.Slap {...slap} />;
}

/** A golden line below Today's heading, in a gem's theme. */
export function GoldRule() {
  const { gem } = useTheme();
  const play = PLAY.use(gem !== null);
  return play && <play.GoldRule />;
}

/** The light that runs over the application's name, in a gem's theme. */
export function WordmarkGleam({ size }: { size: number }) {
  const { gem } = useTheme();
  const play = PLAY.use(gem !== null);
  return play && <play.WordmarkGleam size={size} />;
}

/** The sparks of a checkbox that was just ticked, in a gem's theme. `size` is that of the checkbox. */
export function TickBurst({ size }: { size: number }) {
  const { gem } = useTheme();
  const play = PLAY.use(gem !== null);
  return play && isGem(gem) && <play.TickBurst gem={gem} size={size} />;
}

export function Trophies() {
  const play = PLAY.use(true);
  return play && <play.Trophies />;
}

/** All cards and games on one screen, for testers. Other builds redirect to the settings. */
export function CrazyWidgets({ first }: { first: ReactNode }) {
  const play = PLAY.use(FOR_TESTERS);
  if (!FOR_TESTERS) return <Redirect href="/settings" />;
  return play && <play.AllWidgets first={first} />;
}
