import { expect, it } from 'vitest';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { findTick, tickItems } from './tickItems';

const data = noteData([
  aNote('a', { segments: [aChecklist('l', ['Milk', '✓ Bread']), aChecklist('m', ['Eggs'])] }),
  aNote('b', { segments: [aChecklist('n', ['Tent'])] }),
]);
const tick = (itemId: string, done: boolean, blockId = 'a') => ({ blockId, itemId, done });

it('applies the last tick for each item', () => {
  const ticks = [tick('l0', true), tick('l1', true), tick('n0', true, 'b'), tick('l1', false)];
  const ticked = tickItems(data, [...ticks, tick('m0', true)], 9);
  expect(['l0', 'l1', 'm0', 'n0'].map((id) => findTick(ticked, id)?.done)).toEqual([
    true,
    false,
    true,
    true,
  ]);
  expect(ticked.blocks.a?.updatedAt).toBe(9);
});

it.each([tick('l1', true), tick('n0', true), tick('toString', true), tick('l0', true, 'valueOf')])(
  'changes nothing for $blockId $itemId',
  (needless) => {
    expect(tickItems(data, [needless], 9)).toBe(data);
  },
);
