import { expect, test } from 'vitest';
import type { TextFragment } from '@/platform/reader/types';
import { fragmentsToDoc } from './fragmentsToDoc';
import { fragmentsToText } from './fragmentsToText';

const LETTER = 0.01;
const LINE = 0.02;

/** Text at a place of its page, in letters and lines. */
const at = (x: number, line: number, text: string, page = 1): TextFragment => ({
  text,
  x: x * LETTER,
  y: line * LINE * 1.2,
  w: text.length * LETTER,
  h: LINE,
  page,
});

const read = (...fragments: TextFragment[]) => fragmentsToText(fragments).trimEnd().split('\n');

test.each<[what: string, fragments: TextFragment[], lines: string[]]>([
  ['words near each other', [at(0, 0, 'Two '), at(5, 0, 'words')], ['Two words']],
  ['words apart in one row', [at(0, 0, 'left'), at(7, 0, 'right')], ['left  right']],
  [
    'narrow letters near each other on the page',
    [{ ...at(0, 0, 'iiiiiiii'), w: 0.01 }, at(2.9, 0, 'next')],
    ['iiiiiiii next'],
  ],
  [
    'cells of several rows',
    [at(20, 1, 'd'), at(0, 0, 'a|b'), at(0, 1, 'c'), at(20, 0, 'B'), at(0, 2, 'end')],
    ['| a/b | B |', '| c | d |', 'end'],
  ],
  ['a gap', [at(0, 0, 'one'), at(0, 1, 'two'), at(0, 3.2, 'three')], ['one', 'two', '', 'three']],
  ['pages out of order', [at(0, 0, 'two', 2), at(0, 9, 'one'), at(0, 3, ' ')], ['one', '', 'two']],
])('lays out %s', (_, fragments, lines) => {
  expect(read(...fragments)).toEqual(lines);
});

test('keeps headers and page numbers apart from text that goes on over pages', () => {
  const words = 'We would love to come to the lake in early May, and we will';
  const page = (number: number) => [
    at(0, 0, 'The house book', number),
    at(60, 0, `${number + 2}`, number),
    at(0, 4, `Week ${number}`, number),
    at(0, 7, words, number),
    at(0, 8, 'bring the tent.', number),
  ];
  const pages = [1, 2, 3, 4].flatMap(page);
  const doc = fragmentsToDoc(pages, { type: 'pdf', name: 'house.pdf' });
  expect(doc.margins).toEqual(['The house book']);
  expect(JSON.stringify(doc.nodes)).not.toMatch(/house book|"6"/);
  expect(JSON.stringify(doc.nodes).match(/Week \d/g)).toHaveLength(4);
  const letter = [...page(1), ...page(2)];
  expect(fragmentsToDoc(letter, { type: 'pdf', name: 'a.pdf' }).margins).toBeUndefined();
});

test('reads columns one after the other, between lines of the full width', () => {
  const words = 'The boat left the lake at dawn';
  const column = (x: number, name: string) =>
    Array.from({ length: 8 }, (_, line) => at(x, line + 2, `${name}${line} ${words}`));
  const title = at(0, 0, 'News of the week from the lake and from the mill');
  const lines = read(title, ...column(0, 'a'), ...column(36, 'b'), at(0, 13, 'The end'));
  expect(
    lines
      .join(' ')
      .match(/News|The end|\b[ab]\d/g)
      ?.join(' '),
  ).toBe('News a0 a1 a2 a3 a4 a5 a6 a7 b0 b1 b2 b3 b4 b5 b6 b7 The end');
});

test('joins the wrapped lines of paragraphs and table cells', () => {
  const letter = [
    'We would love to come to the lake in early May, and we',
    'will bring the tent, if the weather is kind to the moun-',
    'tains. See you soon.',
    '- one lantern that is not too heavy for us',
    '- and matches',
  ];
  expect(read(...letter.map((line, row) => at(0, row, line)))).toEqual([
    `${letter[0]} will bring the tent, if the weather is kind to the mountains. See you soon.`,
    letter[3],
    letter[4],
  ]);
  const list = [
    'Buy the tickets for the ferry to the island',
    'Ask Ben whether he brings his canoe',
  ];
  const others = ['Ring the water board about the new garden', 'Dry the tent'];
  const errands = [...list, ...others];
  expect(read(...errands.map((line, row) => at(0, row, line)))).toEqual(errands);
  const address = ['Ana Lopes', '4 Mill Lane', 'Bristol'];
  expect(read(...address.map((line, row) => at(0, row, line)))).toEqual(address);
  const bill = [at(0, 0, 'What'), at(20, 0, 'Which'), at(40, 0, 'Cost'), at(0, 1, 'Lamp')];
  const rest = [at(20, 1, 'Oak, with a'), at(43, 1, '5'), at(20, 2, 'shade'), at(0, 3, 'All')];
  expect(read(...bill, ...rest, at(42, 3, '10'))).toEqual([
    '| What | Which | Cost |',
    '| Lamp | Oak, with a shade | 5 |',
    '| All |  | 10 |',
  ]);
});

test('recognises the headings of a PDF by their size', () => {
  const title = { ...at(0, 0, 'What we did at the lake'), h: LINE * 1.3 };
  const words = at(0, 2, 'We swam from one side to the other.');
  const kinds = (sizesTell: boolean) =>
    fragmentsToDoc([title, words], { type: 'pdf', name: 'a' }, { sizesTell }).nodes.map(
      ({ type }) => type,
    );
  expect(kinds(true)).toEqual(['heading', 'para']);
  expect(kinds(false)).toEqual(['para']);
});

test('reads "# 12 chairs" as text and not as a heading', () => {
  const fragments = [at(0, 0, '# 12 chairs'), at(0, 1, '# 3 tables')];
  const { nodes } = fragmentsToDoc(fragments, { type: 'pdf', name: 'a.pdf' });
  expect(nodes).toEqual([{ type: 'para', text: '# 12 chairs\n# 3 tables' }]);
});

test('reads a list beside a text on its own, and a table across', () => {
  const steps = Array.from({ length: 9 }, (_, line) => at(30, line, `Step ${line} of the work`));
  const list = Array.from({ length: 6 }, (_, line) => at(0, line * 1.3, `${line} ripe plums`));
  expect(read(...list, ...steps).slice(0, 6)).toEqual(list.map(({ text }) => text));
  const costs = steps.map((_, line) => at(0, line, `${line} ripe plums`));
  expect(read(...costs, ...steps)[0]).toBe('| 0 ripe plums | Step 0 of the work |');
  const askew = steps.map((step) => ({ ...step, y: step.y + 0.35 * LINE }));
  expect(read(...costs, ...askew)[0]).toBe('| 0 ripe plums | Step 0 of the work |');
});

test('finds the table on a page', () => {
  const source = { type: 'pdf', name: 'plan.pdf', pages: 1 } as const;
  const rows = [
    ['7:30', 'Breakfast', 'All'],
    ['9:00', 'Scene 12', 'Ann'],
  ];
  const fragments = rows.flatMap((cells, line) => cells.map((cell, x) => at(x * 20, line, cell)));
  expect(fragmentsToDoc(fragments, source)).toEqual({ source, nodes: [{ type: 'table', rows }] });
});

test('lays out a page with 200,000 fragments', () => {
  const many = Array.from({ length: 200_000 }, (_, line) => at(0, line, 'a'));
  expect(fragmentsToText(many).match(/a/g)).toHaveLength(200_000);
});
