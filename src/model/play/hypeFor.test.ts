import { expect, it } from 'vitest';
import { aNote, noteData } from '@/testing/notes';
import { hypeFor, nextHype } from './hypeFor';
import { blockWords, milestoneCrossed } from './wordMilestones';

it.each([
  [39, 0, null],
  [40, 0, { line: '👍 Wow, a whole paragraph', hyped: 40 }],
  [500, 0, { line: '🏃 Don’t stop now, you’re flying', hyped: 350 }],
  [600, 350, { line: '✍️ Somebody get this person a publisher', hyped: 600 }],
  [30, 40, null],
])('cheers %i new words after the cheer for %i with %j', (gained, hyped, hype) => {
  expect(hypeFor(gained, hyped)).toEqual(hype);
});

it('goes on every 250 words', () => {
  expect([0, 350, 599, 600].map(nextHype)).toEqual([40, 600, 600, 850]);
});

it('counts the words that the user wrote in a note', () => {
  const note = aNote('a', {
    title: 'It’s on',
    segments: [
      { id: 's', type: 'text', text: 'Meet **An**na at 3pm' },
      { id: 'l', type: 'log', items: [{ id: 'r', time: '10:00', text: "don't forget" }] },
      { id: 'h', type: 'quote', text: 'not mine', who: 'Else' },
    ],
  });
  expect(blockWords(noteData([note]), 'a')).toBe(8);
  expect(blockWords(noteData([note]), 'toString')).toBe(0);
  expect([milestoneCrossed(90, 600), milestoneCrossed(260, 480)]).toEqual([500, null]);
});
