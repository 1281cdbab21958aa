import { describe, expect, it } from 'vitest';
import { startsAtRight, withSides } from './rowSides';

const sidesOf = (...texts: string[]) =>
  withSides(texts.map((text, index) => ({ id: `${index}`, text, done: false }))).map((row) =>
    startsAtRight(row) ? 'right' : 'left',
  );

describe('an empty row', () => {
  it.each([
    [
      ['חלב', ''],
      ['right', 'right'],
    ],
    [
      ['', 'חלב', 'Eggs', ''],
      ['right', 'right', 'left', 'left'],
    ],
    [
      ['Eggs', 'حليب', '', ''],
      ['left', 'right', 'right', 'right'],
    ],
    [
      ['', ''],
      ['left', 'left'],
    ],
  ])('is aligned like the rows around it: %j', (texts, sides) => {
    expect(sidesOf(...texts)).toEqual(sides);
  });

  it('is the same record in each render', () => {
    const rows = [
      { id: 'a', text: 'חלב', done: false },
      { id: 'b', text: '', done: false },
    ];
    expect(withSides(rows)[1]).toBe(withSides([...rows])[1]);
  });
});
