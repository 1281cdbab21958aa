import { readFileSync } from 'node:fs';
import { strToU8, zipSync } from 'fflate';
import { expect, test } from 'vitest';
import type { ImportSource } from '@/import/importDoc';
import { buildProposal } from '@/import/proposals/buildProposal';
import { docxToDoc } from './docxToDoc';

const source: ImportSource = { type: 'docx', name: 'trip.docx' };

/** A document whose body is this, in the file that Word makes of it. */
function read(body: string, others: Record<string, string> = {}) {
  const parts = {
    'word/document.xml': `<w:document><w:body>${body}</w:body></w:document>`,
    ...others,
  };
  const files = Object.entries(parts).map(([name, xml]) => [name, strToU8(xml)]);
  return docxToDoc(zipSync(Object.fromEntries(files)), source);
}

const paragraph = (text: string, style = '', inside = '') =>
  `<w:p><w:pPr><w:pStyle w:val="${style}"/></w:pPr><w:r><w:t>${text}</w:t></w:r>${inside}</w:p>`;

test('reads a document written by another program, its text box only once', () => {
  const file = readFileSync(new URL('fixtures/trip.docx', import.meta.url));
  expect(docxToDoc(file, source)).toEqual({
    source,
    title: 'Weekend in the hills',
    nodes: [
      { type: 'heading', level: 1, text: 'Packing' },
      { type: 'para', text: 'Two warm coats & a\tmap,\nand a tent.' },
      { type: 'list', ordered: false, items: ['Boots', 'Socks'] },
      { type: 'list', ordered: true, items: ['Drive', 'Walk'] },
      { type: 'para', text: 'Beside the box and after it' },
      { type: 'para', text: 'In the box' },
      {
        type: 'table',
        rows: [
          ['Day', 'Plan'],
          ['Sat', 'Lake\nHut'],
        ],
      },
      { type: 'para', text: 'See you there.' },
    ],
  });
});

test('recognises headings, titles and lists by their styles', () => {
  const body = [
    paragraph('First', 'Title'),
    paragraph('Second', 'title'),
    paragraph('Deep', 'Heading6'),
    paragraph('One', 'ListParagraph'),
    paragraph('', 'Heading1'),
    paragraph('Two', 'ListNumber'),
  ];
  expect(read(body.join(''))).toEqual({
    source,
    title: 'First',
    nodes: [
      { type: 'para', text: 'Second' },
      { type: 'heading', level: 3, text: 'Deep' },
      { type: 'list', ordered: false, items: ['One'] },
      { type: 'list', ordered: true, items: ['Two'] },
    ],
  });
  const properties = { 'docProps/core.xml': '<x><dc:title> A &amp; B </dc:title></x>' };
  expect(read(paragraph('Words'), properties).title).toBe('A & B');
});

test('numbers a list by its style, and shows where links lead', () => {
  const link = (id: string, text: string) =>
    `<w:hyperlink r:id="${id}"><w:r><w:t>${text}</w:t></w:r></w:hyperlink>`;
  const body = [
    paragraph('Mix', 'Steps'),
    paragraph('Bake', 'Steps'),
    paragraph('See ', '', `${link('r1', 'the map')}<w:r><w:t>!</w:t></w:r>`),
    paragraph('Or ', '', link('r1', 'a.org/map') + link('none', ' below')),
  ];
  const others = {
    'word/styles.xml': `<w:style w:styleId="Steps"><w:name w:val="Steps"/><w:numPr><w:numId w:val="7"/></w:numPr></w:style>`,
    'word/numbering.xml': `<w:abstractNum w:abstractNumId="1"><w:lvl w:ilvl="0"><w:numFmt w:val="decimal"/></w:lvl></w:abstractNum>
      <w:num w:numId="7"><w:abstractNumId w:val="1"/></w:num>`,
    'word/_rels/document.xml.rels': `<Relationship Id="r1" Target="https://a.org/map" TargetMode="External"/>`,
  };
  expect(read(body.join(''), others).nodes).toEqual([
    { type: 'list', ordered: true, items: ['Mix', 'Bake'] },
    { type: 'para', text: 'See the map (https://a.org/map)!' },
    { type: 'para', text: 'Or a.org/map below' },
  ]);
});

test('recognises the styles of Word in another language', () => {
  const style = (id: string, name: string) =>
    `<w:style w:styleId="${id}"><w:name w:val="${name}"/></w:style>`;
  const styles = style('Titel', 'Title') + style('berschrift1', 'heading 1') + style('X', 'Fett');
  const body = paragraph('Ausflug', 'Titel') + paragraph('Gepäck', 'berschrift1');
  expect(read(body + paragraph('Hut', 'X'), { 'word/styles.xml': styles })).toMatchObject({
    title: 'Ausflug',
    nodes: [
      { type: 'heading', level: 1, text: 'Gepäck' },
      { type: 'para', text: 'Hut' },
    ],
  });
});

test('keeps table cells in their columns next to a merged cell', () => {
  const cell = (text: string, columns = 1) =>
    `<w:tc><w:tcPr><w:gridSpan w:val="${columns}"/></w:tcPr>${paragraph(text)}</w:tc>`;
  const rows = [cell('What') + cell('Hours') + cell('Cost'), cell('Total', 2) + cell('90 €')];
  const table = `<w:tbl>${rows.map((row) => `<w:tr>${row}</w:tr>`).join('')}</w:tbl>`;
  expect(read(table).nodes).toEqual([
    {
      type: 'table',
      rows: [
        ['What', 'Hours', 'Cost'],
        ['Total', '', '90 €'],
      ],
    },
  ]);
});

test('leaves out deleted text, moved text and phonetic guides', () => {
  const run = (text: string) => `<w:r><w:t>${text}</w:t></w:r>`;
  const inside =
    `<w:del>${run('gone')}</w:del><w:moveFrom>${run('moved')}</w:moveFrom>` +
    `<w:ruby><w:rt>${run('とう')}</w:rt><w:rubyBase>${run('東')}</w:rubyBase></w:ruby>`;
  expect(read(paragraph('Stays ', '', inside)).nodes).toEqual([{ type: 'para', text: 'Stays 東' }]);
});

test('keeps footnotes below the text, with the marks that lead to them', () => {
  const note = (id: number, text: string) =>
    `<w:footnote w:id="${id}">${paragraph(text)}</w:footnote>`;
  const body = paragraph('Boots', '', '<w:r><w:footnoteReference w:id="2"/></w:r>');
  const notes = `<w:footnotes>${note(-1, '')}${note(1, 'Unused')}${note(2, 'Waxed')}</w:footnotes>`;
  expect(read(body, { 'word/footnotes.xml': notes }).nodes).toEqual([
    { type: 'para', text: 'Boots[1]' },
    { type: 'para', text: '[1] Waxed' },
  ]);
});

test('keeps headers apart from the text', () => {
  const sender = `<w:hdr>${paragraph('Oak & Sons')}${paragraph('12')}</w:hdr>`.replace(
    '&',
    '&amp;',
  );
  const others = { 'word/header1.xml': sender, 'word/header2.xml': sender };
  const doc = read(paragraph('Dear Ana'), others);
  expect(doc).toMatchObject({
    nodes: [{ type: 'para', text: 'Dear Ana' }],
    margins: ['Oak & Sons'],
  });
  expect(buildProposal(doc).sections.at(-1)).toMatchObject({
    title: 'Page footer text',
    include: false,
    preview: 'Oak & Sons',
  });
});

test('knows that pictures stay in the file', () => {
  const drawing = '<w:r><w:drawing><pic:pic></pic:pic></w:drawing></w:r>';
  expect(read(paragraph('The boiler', '', drawing)).hasPictures).toBe(true);
});

test('keeps the text of a nested table', () => {
  const table = (inside: string) => `<w:tbl><w:tr><w:tc>${inside}</w:tc></w:tr></w:tbl>`;
  const body = table(paragraph('Outer') + table(paragraph('Inner')) + paragraph('Last'));
  expect(read(body + paragraph('After')).nodes).toEqual([
    { type: 'table', rows: [['Outer\nInner\nLast']] },
    { type: 'para', text: 'After' },
  ]);
});

test('reads a hostile document quickly', () => {
  expect(read('<w:p><w:t>a'.repeat(500_000)).nodes).toHaveLength(500_000);
  expect(read(paragraph(`a${' '.repeat(5_000_000)}b`)).nodes).toHaveLength(1);
  expect(read('<w:tbl>'.repeat(500_000)).nodes).toEqual([]);
  expect(() => docxToDoc(zipSync({ 'a.txt': strToU8('') }), source)).toThrow('no document in it');
});
