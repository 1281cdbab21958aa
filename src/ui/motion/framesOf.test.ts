import { expect, test } from 'vitest';
import { framesOf } from './framesOf';

test('the browser is told only what a film changes, and all of it in each picture', () => {
  expect(framesOf([{ opacity: 0 }, { opacity: 1 }])).toEqual([{ opacity: '0' }, { opacity: '1' }]);
  expect(framesOf([{ x: 4 }, { y: 2, turn: 90 }])).toEqual([
    { transform: 'translate(4px, 0px) rotate(0deg)' },
    { transform: 'translate(0px, 2px) rotate(90deg)' },
  ]);
});
