import { expect, it } from 'vitest';
import { squiggleMood, tapTrick } from './squiggleMood';

it.each([
  ['2027-10-31T23:59', { decoration: 'ghost', color: '#F97316' }],
  ['2027-12-23T12:00', null],
  ['2027-12-24T00:00', { decoration: 'snow' }],
  ['2027-12-26T12:00', { decoration: 'snow' }],
  ['2027-12-27T00:00', null],
  ['2028-01-01T00:00', { decoration: 'sparkle', color: '#E0A100' }],
  ['2027-03-14T12:00', { decoration: 'pi' }],
  ['2027-08-13T12:00', { shiver: true }],
  ['2027-07-13T12:00', null],
])('the squiggle’s mood on %s is %o', (moment, mood) => {
  expect(squiggleMood(new Date(moment))).toEqual(mood);
});

it('celebrates its birthday even on a holiday', () => {
  expect(squiggleMood(new Date('2027-10-31T12:00'), '10-31')).toEqual({ decoration: 'partyHat' });
});

it('the squiggle reacts to the fifth and the twentieth tap', () => {
  const tricks = Array.from({ length: 25 }, (_, i) => tapTrick(i + 1));
  expect(tricks.flatMap((trick, i) => (trick ? [[i + 1, trick]] : []))).toEqual([
    [5, 'spin'],
    [20, 'dizzy'],
  ]);
});
