import * as fc from 'fast-check';
import { describe, expect, test } from 'vitest';
import { docLines, type ImportNode, type ImportSource } from '@/import/importDoc';
import { growsEvenly } from '@/testing/growsEvenly';
import { DATE_LINE_RE } from './dateLine';
import { parseText } from './parseText';

const source: ImportSource = { type: 'text', name: 'list.txt' };
const read = (text: string, markdown = false) => parseText(text, source, { markdown }).nodes;

const heading = (level: number, text: string): ImportNode => ({ type: 'heading', level, text });
const para = (text: string): ImportNode => ({ type: 'para', text });

describe('parseText', () => {
  test('joins an item that continues in the next line', () => {
    const list: ImportNode = {
      type: 'list',
      ordered: false,
      items: ['Boots and warm socks', 'Map'],
      done: [false, false],
    };
    expect(read('- Boots and\n  warm socks\n- Map')).toEqual([list]);
    expect(read('- Boots and\nwarm socks\n- Map', true)).toEqual([list]);
    expect(read('- Map\nWe leave at nine.')).toHaveLength(2);
  });

  test('reads the ticked boxes of word processors', () => {
    const list = { type: 'list', ordered: false, items: ['Map', 'Tent', 'Rope'] };
    expect(read('☒ Map\n☐ Tent\n☑\uFE0E Rope')).toEqual([{ ...list, done: [true, false, true] }]);
  });

  test('reads a whole document, with the line breaks of any system', () => {
    const text = [
      '# Trip ##',
      'Two lines\u00a0of text',
      '  that belong together   ',
      '',
      '- [x] Passport',
      '* [ ] Tickets',
      '☑️ Insurance',
      '• Socks',
      '- [ ]',
      '1. Pack',
      '22) Leave',
      '| Day | Where |',
      '|:--|---:|',
      '| Mon | A |  |',
      'Afterwards',
    ];
    const nodes: ImportNode[] = [
      heading(1, 'Trip'),
      para('Two lines of text\nthat belong together'),
      {
        type: 'list',
        ordered: false,
        items: ['Passport', 'Tickets', 'Insurance', 'Socks', ''],
        done: [true, false, true, false, false],
      },
      { type: 'list', ordered: true, items: ['Pack', 'Leave'], done: [false, false] },
      {
        type: 'table',
        rows: [
          ['Day', 'Where'],
          ['Mon', 'A', ''],
        ],
      },
      para('Afterwards'),
    ];
    for (const lineBreak of ['\n', '\r\n', '\r']) {
      expect(read(text.join(lineBreak), true)).toEqual(nodes);
    }
  });

  test('reads the front matter, links and code blocks of Markdown', () => {
    const text = `---\ntitle: "A weekend"\ntags: lake\n---\n\nPlan\n====\nBy [train](https://a.org/b)\n* * *
\`\`\`\n# no heading\n\`\`\`\n| Ana | Salad \\| bread |`;
    expect(read(text, true)).toEqual([
      heading(1, 'A weekend'),
      para('tags: lake'),
      heading(1, 'Plan'),
      para('By train (https://a.org/b)'),
      para('# no heading'),
      { type: 'table', rows: [['Ana', 'Salad | bread']] },
    ]);
    const recipe = '---\ntags:\n  - food\n  - Goa\naliases: []\n---\n# Dal\nWash the lentils.';
    const dal = [heading(1, 'Dal'), para('tags: food, Goa'), para('Wash the lentils.')];
    expect(read(recipe, true)).toEqual(dal);
    expect(read(recipe.replace('aliases: []', 'title: "Dal"'), true)).toEqual(dal);
    expect(read('Shopping\n--------\nMilk and 3 eggs\n---')).toEqual([
      heading(2, 'Shopping'),
      para('Milk and 3 eggs\n---'),
    ]);
  });

  test('reads four "#" and an empty heading as text', () => {
    expect(read('#### deep\n\n## ##', true)).toEqual([para('#### deep'), para('## ##')]);
  });

  test('finds headings in plain text only at the start of a block', () => {
    expect(read('Packing:\n\nShopping List\nmilk and bread\nShopping List')).toEqual([
      heading(2, 'Packing'),
      heading(2, 'Shopping List'),
      para('milk and bread\nShopping List'),
    ]);
    expect(read('Packing:\n\nShopping List\nmilk', true)).toEqual([
      para('Packing:'),
      para('Shopping List\nmilk'),
    ]);
  });

  test('reads hostile text in a time that grows with its length', () => {
    const long = 200_000;
    const lines = [
      `a${' '.repeat(long)}b`,
      `# ${'#'.repeat(long)}a`,
      `- ${'[ ] '.repeat(long)}`,
      `|${'-'.repeat(long)}x|`,
      `|${'|'.repeat(long)}`,
      `${'A '.repeat(long)}:`,
    ];
    expect(read(lines.join('\n\n')).length).toBeGreaterThan(4);
    expect(growsEvenly((length) => read('`'.repeat(length), true))).toBe(true);
  });
});

test.each([true, false])('keeps the words of any lines, as Markdown: %s', async (markdown) => {
  const marks = [
    '',
    '',
    '',
    '  ',
    '# ',
    '### ',
    '- ',
    '* [x] ',
    '1. ',
    '2) ',
    '| ',
    '☑ ',
    '\\# ',
    '> ',
  ];
  const ends = ['', '', '', ':', ' |', ' | x |', ' ##', '.', ' [y](https://a.org)'];
  const bare = ['', '', '---', '====', '|---|---|', '--- | ---', '```', '***', '|', '#'];
  const said = fc
    .tuple(fc.constantFrom(...marks), fc.nat(99), fc.constantFrom(...ends))
    .map(([mark, number, end]) => `${mark}w${number}${end}`);
  const text = fc.array(fc.oneof(said, fc.constantFrom(...bare)), { maxLength: 9 });
  await fc.assert(
    fc.property(text, (lines) => {
      const words = lines.join('\n').match(/w\d+/g) ?? [];
      const doc = parseText(lines.join('\n'), source, { markdown });
      expect(docLines(doc).join('\n').match(/w\d+/g) ?? []).toEqual(words);
    }),
    { numRuns: 5000 },
  );
});

test.each<[what: string, text: string, headings: string]>([
  ['a list', 'Groceries\nMilk\nEggs\nBread\nButter', 'Groceries'],
  ['a list without a title', 'Milk\n6 eggs\nBread\nOlive oil', ''],
  ['a list with wide gaps', 'Tent\n\nStove\n\nMap', ''],
  ['a list in capitals', 'TENT\nSTOVE\nMAP', ''],
  ['a list named as its file', 'List\nLamp\nRug\nBike', 'List'],
  [
    'a packing list',
    'To pack\n\nClothes\nSocks\nShirts\n\nPapers\nTickets',
    'To pack, Clothes, Papers',
  ],
  ['groups of things to buy', 'Milk\nEggs\n\nNails\nScrews', ''],
  ['marked headings', 'Clothes:\nSocks\nShirts\nPAPERS\nTickets', 'Clothes, PAPERS'],
  ['lists with marks', 'Clothes\n- Socks\nPapers\n- Tickets', 'Clothes, Papers'],
  [
    'an article',
    `Why we moved\n\nIt was time.\n\nOur new garden\n\nIt is green.`,
    'Why we moved, Our new garden',
  ],
  ['a letter', 'Ana Lopes\nLisbon\n\nDear Ben,\nall is well.\n\nKind regards\nAna', ''],
  ['a plan', 'Saturday\n9:00 Breakfast\n10:00 Walk', 'Saturday'],
  [
    'a plan with dates',
    'Rome\n\nFri 4 June\n10:00 Flight\n14:00 Check-in\nSat 5 June\n9:00 Forum\n\nNext trip\n12 July',
    'Rome, Fri 4 June, Sat 5 June, Next trip',
  ],
  ['facts', 'Our hotel\nPhone: 0171 234567\n12 March 2026', 'Our hotel'],
  [
    'a call to bring things',
    'There is much to do for all of us at the lake,\nso please bring:\nTent',
    '',
  ],
])('finds the headings of %s', (_, text, headings) => {
  const found = read(text).flatMap((node) => (node.type === 'heading' ? node.text : []));
  expect(found.join(', ')).toBe(headings);
});

test('recognises lines that only contain a date', () => {
  const dates = [
    '12 March 2026',
    '1st Sept.',
    'Wed, 4 Feb',
    'thurs. 5 feb 2026',
    'Saturday, 7 June',
    'Friday March 6 2026',
  ];
  const others = [
    'on 12 March',
    '12 March at noon',
    'March',
    'Fri March 6',
    '12/3/2026',
    '4 Maybe 5',
  ];
  expect(dates.filter((line) => !DATE_LINE_RE.test(line))).toEqual([]);
  expect(others.filter((line) => DATE_LINE_RE.test(line))).toEqual([]);
});
