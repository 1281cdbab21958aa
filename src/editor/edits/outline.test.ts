import { describe, expect, it } from 'vitest';
import { aChecklist, frozen } from '@/testing/notes';
import { joinItem, splitItem } from './outline';

const note = frozen([aChecklist('list', ['✓ Milk and **brown bread**', 'Eggs'])]);

/** The items a rule leaves, as they were given. */
const items = (outcome: ReturnType<typeof joinItem>) =>
  outcome?.segments.flatMap((segment) =>
    segment.type === 'checklist'
      ? segment.items.map(({ text, done }) => (done ? `✓ ${text}` : text))
      : [],
  );

describe('an item', () => {
  it.each([
    ['is cut where the caret is', 4, 4, ['✓ Milk', ' and **brown bread**', 'Eggs']],
    ['is cut within its bold words', 14, 15, ['✓ Milk and **brown**', '**bread**', 'Eggs']],
    ['is cut before words selected up to its end', 4, 20, ['✓ Milk', '', 'Eggs']],
    ['moves down whole from its start', 0, 0, ['', '✓ Milk and **brown bread**', 'Eggs']],
    ['is left to the next item at its end', 20, 20, undefined],
  ])('%s', (_, start, end, expected) => {
    expect(items(splitItem(note, 'list', 'list0', { start, end }))).toEqual(expected);
  });

  it('is put behind the one before it, where the caret stays', () => {
    const outcome = joinItem(note, 'list', 'list1');
    expect(items(outcome)).toEqual(['✓ Milk and **brown bread**Eggs']);
    expect(outcome).toMatchObject({ focus: 'item:list0', end: 24 });
  });

  it('stays where it is when it is the first', () => {
    expect(joinItem(note, 'list', 'list0')).toBeNull();
  });
});
