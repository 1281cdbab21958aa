import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { own } from '@/model/own';
import type { Millis } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { GEM_COLOURS } from '@/theme/catalogue/gemColours';
import { GOLD } from '@/theme/catalogue/gemTiers';
import { film } from '@/ui/motion/film';
import { Flying } from './Flying';
import { Show } from './Show';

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
  const gem = useNotes(({ settings }) => own(GEM_COLOURS, settings.theme));
  const [streamers] = useState(() =>
    Array.from({ length: STREAMERS }, (_, index) => {
      const left = width * Math.random();
      const delay = 500 * Math.random();
      const spin = 720 * (Math.random() - 0.5);
      const drift = 80 * (Math.random() - 0.5);
      const duration = 1600 + 900 * Math.random();
      return { index, left, delay, duration, film: falling(height, spin, drift) };
    }),
  );
  const colours = gem ? [gem.stone, gem.facet, gem.sparkle, GOLD, '#FFF3B0', '#9A7B2F'] : COLOURS;
  return streamers.map(({ index, left, ...flight }) => (
    <Flying key={index} {...flight} style={{ position: 'absolute', left }}>
      <Svg width={18 + 3 * (index % 4)} height={8 + 1.33 * (index % 4)} viewBox="0 0 18 8">
        <Path
          d="M1.5 5Q4 1 6.5 5T11.5 5T16.5 5"
          fill="none"
          stroke={colours[index % colours.length]}
          strokeWidth={2.2}
          strokeLinecap="round"
        />
      </Svg>
    </Flying>
  ));
}

/** Slow at first, from above the window to below it. */
const falling = (height: number, spin: number, drift: number) =>
  film(8, (progress) => {
    const t = progress ** 2;
    return {
      opacity: Math.min(1, (1 - t) / 0.15),
      x: drift * t,
      y: -30 + (height + 60) * t,
      turn: spin * t,
    };
  });
