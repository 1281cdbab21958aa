import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { own } from '@/model/own';
import type { Millis } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { GEM_COLOURS } from '@/theme/catalogue/gemColours';
import { GOLD } from '@/theme/catalogue/gemTiers';
import { Flying } from './Flying';
import { Handfuls } from './Handfuls';
import { Show } from './Show';
import { timedKeyframes } from './timedKeyframes';

const STREAMERS = 36;
const LONGEST_MS: Millis = 3000;
const COLOURS = ['#2563EB', '#F472B6', '#FACC15', '#34D399', '#F97316', '#A78BFA'];

/** Wavy streamers that fall from the top. */
export function Confetti() {
  const count = useUI(({ confetti }) => confetti);
  return (
    <Show name="confetti" count={count} duration={LONGEST_MS}>
      <Streamers />
    </Show>
  );
}

function Streamers() {
  const { width, height } = useWindowDimensions();
  const [streamers] = useState(() => {
    const colours = wornColours();
    return Array.from({ length: STREAMERS }, (_, index) => {
      const left = width * Math.random();
      const delay = 500 * Math.random();
      const spin = 720 * (Math.random() - 0.5);
      const drift = 80 * (Math.random() - 0.5);
      const duration = 1600 + 900 * Math.random();
      return (
        <Flying
          // biome-ignore lint/suspicious/noArrayIndexKey: a streamer is nothing but its place.
          key={index}
          keyframes={timedKeyframes(LONGEST_MS, { delay, duration }, (progress) =>
            falling(progress ** 2, height, spin, drift),
          )}
          duration={LONGEST_MS}
          style={{ position: 'absolute', left }}
        >
          <Streamer size={1 + (index % 4) / 6} colour={colours[index % colours.length]} />
        </Flying>
      );
    });
  });
  return <Handfuls pieces={streamers} />;
}

function wornColours(): readonly string[] {
  const gem = own(GEM_COLOURS, useNotes.getState().settings.theme);
  return gem ? [gem.stone, gem.facet, gem.sparkle, GOLD, '#FFF3B0', '#9A7B2F'] : COLOURS;
}

const Streamer = ({ size, colour }: { size: number; colour: string | undefined }) => (
  <Svg width={18 * size} height={8 * size} viewBox="0 0 18 8">
    <Path
      d="M1.5 5Q4 1 6.5 5T11.5 5T16.5 5"
      fill="none"
      stroke={colour}
      strokeWidth={2.2}
      strokeLinecap="round"
    />
  </Svg>
);

/** Slow at first, from above the window to below it. */
const falling = (t: number, height: number, spin: number, drift: number) => ({
  opacity: Math.min(1, (1 - t) / 0.15),
  x: drift * t,
  y: -30 + (height + 60) * t,
  degrees: spin * t,
});
