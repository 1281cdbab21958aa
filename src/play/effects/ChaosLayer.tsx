import { useState } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import type { Millis } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { makeKeyframes } from '@/ui/motion/keyframes';
import { useEffects } from './effects';
import { Flying } from './Flying';
import { Handfuls } from './Handfuls';
import { Show } from './Show';
import { type ChaosMove, chaosFor } from './themeEffects';
import { timedKeyframes } from './timedKeyframes';

const LONGEST_MS: Millis = 3400;

/** The theme's own surprise after some ticks: emoji that fly, run, bounce, rise or rain across the screen. */
export function ChaosLayer() {
  const count = useEffects(({ chaos }) => chaos);
  return (
    <Show name="chaos" count={count} duration={LONGEST_MS}>
      <Chaos />
    </Show>
  );
}

const CORNER = { position: 'absolute', left: 0, top: 0 } as const;

type Piece = {
  /** The distance of its start from the left edge. */
  readonly x: number;
  readonly spin: number;
  readonly drift: number;
  readonly delay: Millis;
  readonly duration: Millis;
};
type Size = { readonly width: number; readonly height: number };

function Chaos() {
  const { width, height } = useWindowDimensions();
  const [pieces] = useState(() => {
    const { emoji, move } = chaosFor(useNotes.getState().settings.theme);
    if (move === 'squiggle') return [];
    const { many, fontSize, draw, look } = MOVES[move];
    return Array.from({ length: many }, (_, index) => {
      const piece = draw(index, width);
      const lookAt = (progress: number) => look(progress, { width, height }, piece, index);
      return (
        <Flying
          // biome-ignore lint/suspicious/noArrayIndexKey: a piece is nothing but its place.
          key={index}
          keyframes={
            many > 1 ? timedKeyframes(LONGEST_MS, piece, lookAt) : makeKeyframes(60, lookAt)
          }
          duration={many > 1 ? LONGEST_MS : piece.duration}
          style={CORNER}
        >
          {emoji === 'sprinkles' ? (
            <Strand index={index} />
          ) : (
            <Text allowFontScaling={false} style={{ fontSize, lineHeight: 1.3 * fontSize }}>
              {emoji}
            </Text>
          )}
        </Flying>
      );
    });
  });
  return <Handfuls pieces={pieces} />;
}

const SPRINKLE_COLOURS = [
  '#F472B6',
  '#60A5FA',
  '#FACC15',
  '#34D399',
  '#F97316',
  '#A78BFA',
  '#FFFFFF',
];

/** One strand of coloured sugar. */
const Strand = ({ index }: { index: number }) => (
  <View
    style={{
      width: 5,
      height: 16,
      borderRadius: 2.5,
      backgroundColor: SPRINKLE_COLOURS[index % SPRINKLE_COLOURS.length],
    }}
  />
);

type Move = {
  readonly many: number;
  readonly fontSize: number;
  draw(index: number, width: number): Piece;
  look(
    progress: number,
    size: Size,
    piece: Piece,
    index: number,
  ): ReturnType<Parameters<typeof makeKeyframes>[1]>;
};

const { abs, floor, min, random, sin } = Math;

const alone = (duration: Millis) => (): Piece => ({ x: 0, spin: 0, drift: 0, delay: 0, duration });
/** The opacity that hides a piece until it starts. */
const begun = (progress: number) => Number(progress > 0);

const MOVES: Readonly<Record<ChaosMove, Move>> = {
  /** Falls all over the window. */
  sprinkle: {
    many: 26,
    fontSize: 22,
    draw: (_, width) => ({
      x: width * (0.15 + 0.7 * random()),
      delay: 350 * random(),
      duration: 1300 + 700 * random(),
      spin: 720 * (random() - 0.5),
      drift: 140 * (random() - 0.5),
    }),
    look: (progress, { height }, { x, drift, spin }) => {
      const t = progress ** 2;
      return {
        opacity: begun(progress) * min(1, (1 - t) / 0.15),
        x: x + drift * t,
        y: -30 + 0.9 * height * t,
        degrees: spin * t,
      };
    },
  },
  /** Rises from below, swaying. */
  float: {
    many: 6,
    fontSize: 36,
    draw: (index, width) => ({
      x: width * (0.1 + 0.8 * random()),
      delay: 140 * index,
      duration: 2000 + 600 * random(),
      spin: 40 * (random() - 0.5),
      drift: 60 * (random() - 0.5),
    }),
    look: (t, { height }, { x, drift, spin }, index) => ({
      opacity: begun(t) * min(1, (1 - t) / 0.2),
      x: x + 18 * sin(8 * t + index) + drift * t,
      y: height + 20 - 0.85 * height * t,
      degrees: spin * sin(6 * t),
    }),
  },
  /** Takes off from left to right. */
  fly: {
    many: 1,
    fontSize: 54,
    draw: alone(1500),
    look: (progress, { width, height }) => {
      const t = progress ** 2;
      return {
        opacity: begun(progress),
        x: -70 + (width + 140) * t,
        y: 0.78 * height - 0.62 * height * t + 4 * sin(18 * t),
        scale: 1 + 0.4 * t,
      };
    },
  },
  /** Dashes along the bottom, from right to left. */
  run: {
    many: 1,
    fontSize: 54,
    draw: alone(1900),
    look: (t, { width, height }) => ({
      opacity: begun(t),
      x: width + 60 - (width + 140) * t,
      y: height - 170 - 14 * abs(sin(24 * t)),
      degrees: 8 * sin(24 * t),
    }),
  },
  /** Crosses in four hops, each lower than the one before. */
  bounce: {
    many: 1,
    fontSize: 54,
    draw: alone(2200),
    look: (t, { width, height }) => {
      const hop = floor(min(4 * t, 3.999));
      const along = 4 * t - hop;
      const high = 240 * 0.6 ** hop;
      return {
        opacity: Number(t > 0 && t < 1),
        x: -60 + (width + 120) * t,
        y: height - 170 - 4 * high * along * (1 - along),
        degrees: 900 * t,
      };
    },
  },
};
