import { expect, it, vi } from 'vitest';
import { EVENTS } from '@/model/game/events';
import { SCENE_H } from '../kit/skin';
import { crowAt, fallingAt, runnerAt } from './runnerAt';

// Only `SCENE_H`: the rest of the module needs React Native.
vi.mock('../kit/skin', () => ({ SCENE_H: 205 }));

const WIDTH = 260;
const MOMENTS = Array.from({ length: 101 }, (_, i) => i / 100);

it('shows everything that can be caught for a while', () => {
  for (const { id, play, count = 1 } of EVENTS) {
    if (play !== 'tap' && play !== 'multi') continue;
    for (let index = 0; index < count; index += 1) {
      const seen = MOMENTS.map((time) => {
        if (play === 'tap') return runnerAt(id, time, WIDTH);
        return id === 'crows' ? crowAt(index, time, WIDTH) : fallingAt(index, time, WIDTH);
      }).filter((at) => at && at.x > 0 && at.x < WIDTH - 20 && at.y > -10 && at.y < SCENE_H - 30);
      expect(seen.length, `${id} ${index}`).toBeGreaterThan(30);
    }
  }
});

it('removes a falling thing once it has landed', () => {
  expect(fallingAt(0, 0.54, WIDTH)).not.toBeNull();
  expect(fallingAt(0, 0.56, WIDTH)).toBeNull();
  expect(fallingAt(4, 0.47, WIDTH)).toBeNull();
  expect(fallingAt(4, 1, WIDTH)).not.toBeNull();
});
