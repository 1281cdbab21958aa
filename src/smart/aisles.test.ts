import { describe, expect, it } from 'vitest';
import { growsEvenly } from '@/testing/growsEvenly';
import { aChecklist, aNote } from '@/testing/notes';
import { aisleOf, putBackInOrder, sortByAisle, unsortedShopping } from './aisles';

it.each([
  ['2 x tins of tuna', 'pantry'],
  ['Tuna steak (fresh)', 'meat'],
  ['**Coconut milk**', 'pantry'],
  ['milk 2l', 'dairy'],
  ['Frozen chips', 'frozen'],
  ['chips', 'snacks'],
  ['Pineapple', 'produce'],
  ['beans', 'produce'],
  ['Peanut butter', 'pantry'],
  ['mangoes', 'produce'],
  ['Loaf (milk bread)', 'bakery'],
  ['12', undefined],
  ['Call Ana', undefined],
  ['constructor', undefined],
])('finds %s in %s', (text, aisle) => expect(aisleOf(text)).toBe(aisle));

it('takes linear time for parentheses that never close', () => {
  expect(growsEvenly((length) => aisleOf('('.repeat(length)))).toBe(true);
});

const list = (...texts: string[]) => aNote('note', { segments: [aChecklist('l', texts)] });
const groceries = (...texts: string[]) => ({ ...list(...texts), title: 'Groceries' });

describe('a shopping list', () => {
  it('is sorted in the order of a supermarket’s aisles', () => {
    const { items } = aChecklist('l', ['Bread', 'Batteries?', '', 'Milk', 'Ana', 'Apples']);
    expect(sortByAisle(items).map(({ text }) => text)).toEqual([
      'Apples',
      'Bread',
      'Milk',
      'Batteries?',
      '',
      'Ana',
    ]);
  });

  it.each([
    ['in another order', groceries('Bread', 'Milk', 'Apples', 'Toilet paper'), true],
    ['in order', groceries('Apples', 'Bread', 'Milk', 'Toilet paper'), false],
    ['of three things', groceries('Bread', '', 'Milk', 'Apples'), false],
    ['of one aisle', groceries('Milk', 'Ana', 'Eggs', 'Cheese'), false],
    ['by its title, with two known things', groceries('Milk', 'x', 'Apples', 'y', 'z', 'w'), true],
    ['without a title, most things known', list('Milk', 'Apples', 'x', 'Eggs', 'y'), true],
    ['without a title, half of them known', list('Milk', 'Apples', 'x', 'y'), false],
  ])('is recognised as unsorted or not: %s', (_, note, isOffered) => {
    expect(unsortedShopping(note) !== null).toBe(isOffered);
  });

  it('is only recognised if it is the only list of its note', () => {
    const note = groceries('Bread', 'Milk', 'Apples', 'Eggs');
    const segments = [...note.segments, aChecklist('m', ['Nails'])];
    expect(unsortedShopping({ ...note, segments })).toBeNull();
  });

  it('gets its old order back on Undo, with later ticks and items', () => {
    const { items: before } = aChecklist('l', ['Bread', 'Milk', 'Apples', 'Soap']);
    const [apples, bread, , soap] = sortByAisle(before);
    const added = { id: 'new', text: 'Pears', done: false };
    const now = [apples, added, { ...bread, done: true }, soap].filter((item) => !!item);
    const after = putBackInOrder(now as typeof before, before);
    expect(after.map(({ text, done }) => (done ? `✓ ${text}` : text))).toEqual([
      '✓ Bread',
      'Apples',
      'Pears',
      'Soap',
    ]);
  });
});
