import { expect, test } from 'vitest';
import { parseCsv } from '@/model/text/parseCsv';
import { tablesDoc } from './tablesDoc';

test.each<[what: string, text: string, rows: string[][]]>([
  [
    'semicolons',
    '\uFEFFa;b;c\n1,5;2',
    [
      ['a', 'b', 'c'],
      ['1,5', '2'],
    ],
  ],
  ['a file that names its separator', 'sep=|\r\na|b,c', [['a', 'b,c']]],
  ['commas beside one semicolon', 'a,b;c,d', [['a', 'b;c', 'd']]],
  [
    'tabs',
    'a\tb\r1\t2\r\n3\t4',
    [
      ['a', 'b'],
      ['1', '2'],
      ['3', '4'],
    ],
  ],
  [
    'quoted text',
    '"a, ""b""\nc" d,e "f"\n"",x',
    [
      ['a, "b"\nc d', 'e "f"'],
      ['', 'x'],
    ],
  ],
  ['a quote that never ends', 'a,"b\nc,d', [['a', 'b\nc,d']]],
  [
    'empty cells and rows',
    ' a ,,\n,,\n\n b,',
    [
      ['a', '', ''],
      ['b', ''],
    ],
  ],
  ['nothing', '\n\r\n \n', []],
])('reads %s', (_, text, rows) => {
  expect(parseCsv(text)).toEqual(rows);
});

test('makes a table of each sheet that has rows', () => {
  const source = { type: 'csv', name: 'a.csv' } as const;
  const rows = [['a']];
  expect(tablesDoc([{ rows: [] }, { rows, name: 'One' }], source)).toEqual({
    source,
    nodes: [{ type: 'table', rows, name: 'One' }],
  });
});
