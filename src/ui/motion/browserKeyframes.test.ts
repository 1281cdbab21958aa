import { expect, test } from 'vitest';
import { browserKeyframes } from './browserKeyframes';

test('the browser gets only what the keyframes change, and all of it in each keyframe', () => {
  expect(browserKeyframes([{ opacity: 0 }, { opacity: 1 }])).toEqual([
    { opacity: '0' },
    { opacity: '1' },
  ]);
  expect(browserKeyframes([{ x: 4 }, { y: 2, degrees: 90 }])).toEqual([
    { transform: 'translate(4px, 0px) rotate(0deg)' },
    { transform: 'translate(0px, 2px) rotate(90deg)' },
  ]);
});
