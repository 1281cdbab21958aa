import { useState } from 'react';
import { Text, useWindowDimensions } from 'react-native';
import type { Millis } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useEffects } from './effects';
import { Flying } from './Flying';
import { Handfuls } from './Handfuls';
import { Show } from './Show';
import { rainEmoji } from './themeEffects';
import { timedKeyframes } from './timedKeyframes';

const DROPS = 22;
const LONGEST_MS: Millis = 3100;

/** A rain of the theme's emoji. */
export function EmojiRain() {
  const count = useEffects(({ emojiRain }) => emojiRain);
  return (
    <Show name="rain" count={count} duration={LONGEST_MS}>
      <Drops />
    </Show>
  );
}

function Drops() {
  const { width, height } = useWindowDimensions();
  const [drops] = useState(() => {
    const emoji = rainEmoji(useNotes.getState().settings.theme);
    return Array.from({ length: DROPS }, (_, index) => {
      const left = (width - 30) * Math.random();
      const delay = 700 * Math.random();
      const fontSize = 22 + 16 * Math.random();
      const spin = 540 * (Math.random() - 0.5);
      const duration = 1500 + 900 * Math.random();
      return (
        <Flying
          // biome-ignore lint/suspicious/noArrayIndexKey: a drop is nothing but its place.
          key={index}
          keyframes={timedKeyframes(LONGEST_MS, { delay, duration }, (progress) =>
            falling(progress ** 2, height, spin),
          )}
          duration={LONGEST_MS}
          style={{ position: 'absolute', left }}
        >
          <Text allowFontScaling={false} style={{ fontSize, lineHeight: 1.3 * fontSize }}>
            {emoji}
          </Text>
        </Flying>
      );
    });
  });
  return <Handfuls pieces={drops} />;
}

const falling = (t: number, height: number, spin: number) => ({
  opacity: Math.min(1, (1 - t) / 0.15),
  y: -50 + (height + 100) * t,
  degrees: spin * t,
});
