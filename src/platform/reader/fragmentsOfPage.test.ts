import { expect, test } from 'vitest';
import { fragmentsOfPage } from './fragmentsOfPage';

/** A page of 100 by 100. The file's coordinates start at the lower left corner. */
const page = { number: 2, width: 100, height: 100, transform: [1, 0, 0, -1, 0, 100] };
const HEIGHT = 10;

/** A run of text at a position. */
const run = (str: string, x: number, width: number, y = 50) => ({
  str,
  width,
  transform: [HEIGHT, 0, 0, HEIGHT, x, y],
});

test('measures the position of a word from the top left', () => {
  const [word] = fragmentsOfPage([run('Word', 20, 30)], page);
  expect(word).toEqual({ text: 'Word', x: 0.2, y: 0.4, w: 0.3, h: 0.1, page: 2 });
});

test.each([
  ['a word in two styles', [run('W', 0, 10), run('ord', 10.5, 20)], ['Word']],
  ['words with a space', [run('a', 0, 5), run(' ', 5, 0.5), run('b', 5.5, 5)], ['a', 'b']],
  ['words apart', [run('a', 0, 5), run('b', 8, 5)], ['a', 'b']],
  [
    'a bullet of a symbol font',
    [run('\uf0b7', 0, 5), run(' ', 5, 9), run('Milk', 20, 9)],
    ['• Milk'],
  ],
  ['a number', [run('12.', 0, 5), run('Milk', 20, 9)], ['12. Milk']],
  ['a bullet above words', [run('●', 0, 5), run('Milk', 0, 9, 30)], ['•', 'Milk']],
])('combines %s', (_, runs, texts) => {
  expect(fragmentsOfPage(runs, page).map(({ text }) => text)).toEqual(texts);
});

test('limits the height of vertical text in a margin', () => {
  const upwards = { str: 'Draft', width: 80, transform: [0, HEIGHT, -HEIGHT, 0, 10, 10] };
  expect(fragmentsOfPage([upwards], page)[0]?.h).toBe(0.1);
});
