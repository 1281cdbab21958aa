import { readFileSync } from 'node:fs';
import { strToU8, zipSync } from 'fflate';
import { describe, expect, test } from 'vitest';
import { TOO_MANY_CELLS } from '@/import/archive/limits';
import type { ImportSource } from '@/import/importDoc';
import { excelSerial, type SerialKind } from './excelSerial';
import { xlsxToDoc } from './xlsxToDoc';

const source: ImportSource = { type: 'xlsx', name: 'budget.xlsx' };

/** A workbook with these rows on its sheets, as other programs write it. */
function read(sheets: readonly string[], parts: Record<string, string> = {}, settings = '') {
  const list = sheets.map((_, at) => `<sheet name="S${at}" sheetId="9" r:id="r${at}"/>`);
  const relations = sheets.map(
    (_, at) => `<Relationship Id="r${at}" Target="/xl/worksheets/${at}.xml"/>`,
  );
  const files = {
    'xl/workbook.xml': `<workbook>${settings}<sheets>${list.join('')}</sheets></workbook>`,
    'xl/_rels/workbook.xml.rels': `<Relationships>${relations.join('')}</Relationships>`,
    ...Object.fromEntries(
      sheets.map((rows, at) => [`xl/worksheets/${at}.xml`, `<x:sheetData>${rows}</x:sheetData>`]),
    ),
    ...parts,
  };
  const bytes = Object.entries(files).map(([name, xml]) => [name, strToU8(xml)]);
  return xlsxToDoc(zipSync(Object.fromEntries(bytes)), source);
}

const rowsOf = (...given: Parameters<typeof read>) =>
  read(...given).nodes.map((node) => node.type === 'table' && node.rows);
const styles = (...formats: readonly string[]) => ({
  'xl/styles.xml':
    formats.map((code, at) => `<numFmt numFmtId="${at + 200}" formatCode="${code}"/>`).join('') +
    `<cellXfs>${formats.map((_, at) => `<xf numFmtId="${at + 200}"/>`).join('')}</cellXfs>`,
});

test('reads a workbook written by another program', () => {
  const file = readFileSync(new URL('fixtures/budget.xlsx', import.meta.url));
  expect(xlsxToDoc(file, source)).toEqual({
    source: { ...source, pages: 2 },
    nodes: [
      {
        type: 'table',
        name: 'Budget & more',
        rows: [
          ['Item', 'Cost', 'Due', 'At', '', ''],
          ['Flights', '420.5', '12 Mar 2026', '6:05', '', ''],
          ['Hotel', '300', '14 Mar 2026 15:30', '', '', ''],
          ['Total', '720.5', '', '', '', ''],
          ['', '', '', '', '', 'TRUE'],
        ],
      },
      {
        type: 'table',
        name: 'People',
        rows: [
          ['Ann', '', ''],
          ['Bo', '', 'late'],
        ],
      },
    ],
  });
});

describe('cells', () => {
  test('hold texts without phonetic guides, and numbers as they are shown', () => {
    const texts =
      '<si><r><t>東</t></r><r><t xml:space="preserve">京 </t></r><rPh><t>とう</t></rPh></si>';
    const row = `<x:row><x:c t="s"><x:v>0</x:v></x:c><c t="s"><v>7</v></c><c r="D1" t="inlineStr"><is><t>a &lt; b</t></is></c>
      <c><f>0.1+0.2</f><v>0.30000000000000004</v></c><c><v>1E-3</v></c><c t="b"><v>0</v></c><c t="str"><v>5</v></c><c r="I1"/></x:row>`;
    expect(read([row, '<row><c/></row>'], { 'xl/sharedStrings.xml': texts })).toEqual({
      source: { ...source, pages: 1 },
      nodes: [{ type: 'table', rows: [['東京', '', '', 'a < b', '0.3', '0.001', 'FALSE', '5']] }],
    });
  });

  test('show dates and times by the formats of their styles', () => {
    const formats = [
      '[$-409]d\\ mmm',
      '[h]:mm',
      'yyyy-mm-dd hh:mm',
      '0 &quot;days&quot;',
      'mm:ss',
      '0.0%',
    ];
    const cells = formats.map((_, at) => `<c s="${at}"><v>1.5</v></c>`).join('');
    const shown = ['31 Dec 1899', '36:00', '31 Dec 1899 12:00', '1.5', '12:00', '150%'];
    expect(rowsOf([`<row>${cells}</row>`], styles(...formats))).toEqual([[shown]]);
  });

  test('keep the currency in which they are shown', () => {
    const formats = [
      '#,##0.00 &quot;€&quot;;[Red]-#,##0.00 &quot;€&quot;',
      '[$CHF-807] #,##0',
      '_($* #,##0.00_)',
      '#,##0.00 [$zł-415]',
    ];
    const cells = formats.map((_, at) => `<c s="${at}"><v>-1234.5</v></c>`).join('');
    const shown = ['-€1234.50', '-CHF\u00a01235', '-$1234.50', '-1234.50\u00a0zł'];
    expect(rowsOf([`<row>${cells}</row>`], styles(...formats))).toEqual([[shown]]);
  });

  test('keep the zeros with which a number begins', () => {
    const row = '<row><c s="0"><v>49171234</v></c><c s="1"><v>7</v></c></row>';
    expect(rowsOf([row], styles('0000000000', '0'))).toEqual([[['0049171234', '7']]]);
  });

  test('count their days from 1904 if the workbook is set to that', () => {
    const row = '<row><c s="0"><v>44631</v></c></row>';
    const settings = '<workbookPr date1904="1"/>';
    expect(rowsOf([row], styles('d/m/yy'), settings)).toEqual([[['12 Mar 2026']]]);
  });

  test.each<[value: number, kind: SerialKind, text: string]>([
    [0.25, 'time', '6:00'],
    [46093 + 86380 / 86400, 'datetime', '12 Mar 2026 23:59'],
    [1e300, 'date', '1e+300'],
  ])('%d reads as a %s', (value, kind, text) => {
    expect(excelSerial(value, kind)).toBe(text);
  });
});

describe('limits', () => {
  const cell = (reference: string) => `<row><c r="${reference}"><v>1</v></c></row>`;

  test('the last column is read and the next refused', () => {
    expect(rowsOf([cell('XFD1')])[0]).toMatchObject([{ length: 16_384 }]);
    for (const beyond of ['XFE1', 'AAAA1']) {
      expect(() => read([cell(beyond)])).toThrow(TOO_MANY_CELLS);
    }
  });

  test('all sheets share what a workbook may hold', () => {
    const many = cell('A1').repeat(25_000);
    expect(rowsOf([many, many])).toHaveLength(2);
    expect(() => read([many, many, cell('A1')])).toThrow(TOO_MANY_CELLS);
    expect(() => read([`<row>${'<c/>'.repeat(500_001)}</row>`])).toThrow(TOO_MANY_CELLS);
  });

  test('a small file cannot fill the memory', () => {
    expect(() => read([cell('XFD1').repeat(50_000)])).toThrow(TOO_MANY_CELLS);
    const text = { 'xl/sharedStrings.xml': `<si><t>${'a'.repeat(1_000_000)}</t></si>` };
    const row = '<row><c t="s"><v>0</v></c></row>';
    expect(() => read([row.repeat(50_000)], text)).toThrow(TOO_MANY_CELLS);
  });
});
