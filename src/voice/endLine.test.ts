import { expect, it } from 'vitest';
import { DEFAULT_VOICE } from './defaultVoice';
import { endLine } from './endLine';
import { voiceFor } from './say';
import type { Endings } from './voice';

const DAY = '2026-03-02';

it.each<
  [number, [notes: number, open: number, done: number], keyof Endings | 'footer' | 'lateFooter']
>([
  [3, [9, 0, 0], 'lateFooter'],
  [4, [6, 0, 3], 'busy'],
  [10, [1, 0, 2], 'allDone'],
  [10, [1, 1, 2], 'quiet'],
  [11, [2, 0, 0], 'morning'],
  [12, [2, 0, 0], 'footer'],
  [16, [5, 3, 1], 'footer'],
  [17, [5, 3, 1], 'evening'],
])('at %i with %j says %s', (hour, [notes, open, done], expected) => {
  const day = { dayKey: DAY, notes, open, done };
  for (const voice of [DEFAULT_VOICE, voiceFor('terminal', true)]) {
    const choices =
      expected in voice
        ? [voice[expected as 'footer']]
        : voice.endings?.[expected as keyof Endings];
    expect(choices).toContain(endLine(day, hour, voice));
  }
  const mono = voiceFor('mono', true);
  expect(endLine(day, hour, mono)).toBe(hour < 4 ? mono.lateFooter : mono.footer);
});
