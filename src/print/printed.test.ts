import { beforeAll, expect, it } from 'vitest';
import type { Segment } from '@/model/records';
import { setClockPref } from '@/model/time/clockTime';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { inlineHtml, paragraphs } from './html';
import { blockHtml, pageHtml } from './pageHtml';
import { PHOTO_RE, segmentHtml } from './segmentHtml';

beforeAll(() => setClockPref('24'));

const date = { showOnToday: false, liveActivity: false, remind: false };
const row = (id: string, fields: object) => ({ id, ...fields }) as never;

it.each([
  ['**Tom** & Jerry’s <b>', '<strong>Tom</strong> &amp; Jerry’s &lt;b&gt;'],
  ['==a== `"b"`', '<mark>a</mark> <code>&quot;b&quot;</code>'],
  ['**www.a.org**', '<a href="https://www.a.org"><strong>www.a.org</strong></a>'],
  ['ann@a.org', '<a href="mailto:ann@a.org">ann@a.org</a>'],
  // Codes and street addresses are only links on a screen.
  ['AB12CD34, 12 Baker Street', 'AB12CD34, 12 Baker Street'],
])('prints the words %j', (raw, html) => {
  expect(inlineHtml(raw)).toBe(html);
});

it('begins a paragraph after an empty line', () => {
  expect(paragraphs('One\ntwo\n\n\nthree\n\n ')).toBe('<p>One<br>two</p><p>three</p>');
});

it.each<[string, Segment, string]>([
  [
    'a tick',
    aChecklist('list', ['✓ Milk', ' ']),
    '<ul class="check"><li class="done"><span class="box">✓</span><span>Milk</span></li></ul>',
  ],
  [
    'a time that an empty row above it settles',
    {
      id: 'a',
      type: 'timeline',
      items: [
        row('1', { label: '13:00', text: '' }),
        row('2', { label: '', text: '' }),
        row('3', { label: '14:00', text: 'Tea' }),
      ],
    },
    '<table class="timeline"><tr><td class="k">13:00</td><td></td></tr><tr><td class="k">14:00</td><td>Tea</td></tr></table>',
  ],
  [
    'a sum without amounts',
    { id: 'a', type: 'sum', items: [row('1', { text: '', amount: '' })] },
    '<table class="amounts"><tr class="total"><td>Total</td><td class="n">0</td></tr></table>',
  ],
  [
    'short rows of a table',
    {
      id: 'a',
      type: 'table',
      items: [row('1', { cells: ['A'] }), row('2', { cells: ['b', 'c'] })],
    },
    '<table class="grid"><thead><tr><th>A</th><th></th></tr></thead><tbody><tr><td>b</td><td>c</td></tr></tbody></table>',
  ],
  [
    'no link for an address that runs a script',
    { id: 'a', type: 'link', url: 'javascript:alert(1)' },
    '<p class="link">javascript:alert(1)</p>',
  ],
  [
    'an address as it was typed',
    { id: 'a', type: 'link', url: 'a.org' },
    '<p class="link"><a href="https://a.org">a.org</a></p>',
  ],
  [
    'a photo',
    { id: 'a', type: 'photo', file: 'ab.jpg', width: 1, height: 1 },
    '<figure class="photo"><img src="photo:ab.jpg" alt="Photo"></figure>',
  ],
  [
    'a dot, and no line without points',
    {
      id: 'a',
      type: 'sketch',
      aspect: 0.75,
      strokes: [
        { ink: 'red', width: 4, points: [1, 2, 3] },
        { ink: 'blue', width: 4, points: [] },
      ],
    },
    '<svg class="sketch" xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1000 750"><path d="M1.0,2.0l0.1,0" stroke="#DC2626" stroke-width="12" fill="none" stroke-linecap="round" stroke-linejoin="round"/></svg>',
  ],
  [
    'a total, and what is not in it',
    {
      id: 'a',
      type: 'sum',
      items: [
        row('1', { text: 'Bus', amount: '45 kr' }),
        row('2', { text: 'Taxi', amount: '2 x <30>' }),
      ],
    },
    '<table class="amounts"><tr><td>Bus</td><td class="n">45 kr</td></tr><tr><td>Taxi</td><td class="n">2 x &lt;30&gt;</td></tr><tr class="total"><td>Total</td><td class="n">45\u00a0kr</td></tr></table><p class="muted">Not in the total: Taxi 2 x &lt;30&gt;</p>',
  ],
  [
    'a numbered list from right to left',
    { id: 'a', type: 'numbered', items: [row('1', { text: 'שלום' })] },
    '<ol dir="rtl"><li>שלום</li></ol>',
  ],
  [
    'columns with Hebrew titles and nothing below them',
    {
      id: 'a',
      type: 'columns',
      left: { title: 'בעד', items: [] },
      right: { title: 'נגד', items: [] },
    },
    '<div class="columns" dir="rtl"><div><h4>בעד</h4><ul></ul></div><div><h4>נגד</h4><ul></ul></div></div>',
  ],
  ['nothing of an empty callout', { id: 'a', type: 'callout', text: ' ' }, ''],
])('prints %s', (_, segment, html) => {
  expect(segmentHtml(segment)).toBe(html);
});

it('prints a page with its title, its date and what is written on it', () => {
  const words = { id: 'text', type: 'text', text: 'It says src="photo:ab.jpg"' } as const;
  const notes = [
    aNote('empty', { pageId: 'lake' }),
    aNote('note', { pageId: 'lake', title: 'My Note', segments: [words] }),
    aNote('long', {
      pageId: 'lake',
      title: 'Lines',
      segments: [{ ...words, text: 'a\n'.repeat(40) }],
    }),
  ];
  const page = aPage('lake', {
    title: ' ',
    subtitle: ' By <boat> ',
    date: { ...date, start: '2026-03-07' },
  });
  const data = noteData(notes, [page]);
  const html = pageHtml(data, 'lake', { footer: true, fontCss: 'THE FONT' });
  expect(html).toMatch(/<title>Untitled page<\/title><style>THE FONT/);
  expect(html).toMatch(
    /<h1>Untitled page<\/h1><p class="meta">[^<]*7[^<]*<\/p><p class="meta">By &lt;boat&gt;<\/p>/,
  );
  expect(html.match(/<section class="(long)?"/g)).toHaveLength(2);
  expect(html).toContain('<section class="long"><h3 class="block-title">Lines</h3>');
  expect(html).toContain('My Note');
  expect(html.match(PHOTO_RE)).toBeNull();
  expect(html).toContain('<footer>Made with Vellumary</footer>');
  expect(pageHtml(data, 'lake', { footer: false })).not.toContain('<footer>');
  expect(pageHtml(data, 'gone', { footer: true })).toBe('');
});

it.each([
  ['a recipe that goes over by a few lines', 44, true],
  ['a short one', 20, false],
  ['what needs two sheets anyway', 80, false],
])('chooses the font size of %s', (_, lines, isSmaller) => {
  const steps = Array.from({ length: lines }, () => 'Stir').join('\n');
  const note = aNote('stew', {
    pageId: 'stew',
    segments: [{ id: 'a', type: 'text', text: steps }],
  });
  const html = pageHtml(noteData([note], [aPage('stew')]), 'stew', { footer: false });
  expect(html.includes('font-size: 10pt')).toBe(isSmaller);
});

it('chooses the font size of a table so that amounts, numbers and addresses don’t wrap', () => {
  const tableOf = (...rows: readonly (readonly string[])[]) =>
    segmentHtml({
      id: 'a',
      type: 'table',
      items: rows.map((cells, at) => row(`${at}`, { cells })),
    });
  const crew = ['Ann', '+44 7700 900123', 'ann@a.org', '€ 1 250.00', '12 High Street, Leamington'];
  const table = tableOf(['Name', 'Phone', 'Mail', 'Rate', 'Home'], crew, ['', '']);
  expect(table).toContain('<table class="grid">');
  expect(table).toContain('<td class="whole">€ 1 250.00</td>');
  expect(table).toContain('>ann@<wbr>a.org</a>');
  expect(table).toContain('<tr class="blank"><td></td>');
  expect(tableOf([...crew, ...crew.slice(1, 4)])).toMatch(
    /^<table class="grid close" style="--size:0\.\d+">/,
  );
  expect(tableOf([...crew, ...crew, ...crew])).toMatch(/^<table class="grid tight"/);
});

it('keeps names on one line next to long texts, and lets very long rows break across pages', () => {
  const tableOf = (long: string) =>
    segmentHtml({
      id: 'a',
      type: 'table',
      items: [row('1', { cells: ['Who', 'Note'] }), row('2', { cells: ['Ann Lee', long] })],
    });
  expect(tableOf('Brings a salad '.repeat(9))).toContain('<td class="whole">Ann Lee</td>');
  expect(tableOf('Brings a salad '.repeat(90))).toContain('<tr class="tall">');
});

it('keeps a note with two photos on one page, and splits one with three rows of them', () => {
  const photo = { type: 'photo', file: 'ab.jpg', width: 4, height: 3 } as const;
  const sectionOf = (photos: number, width = 4) =>
    blockHtml(
      aNote('a', {
        segments: Array.from({ length: photos }, (_, at) => ({ ...photo, id: `${at}`, width })),
      }),
    );
  expect(sectionOf(2)).toMatch(/^<section class="">/);
  expect(sectionOf(5)).toMatch(/^<section class="long">/);
  expect(sectionOf(2, 9)).toMatch(/^<section class="long"><figure class="photo wide">/);
});

it('prints many short items in two columns', () => {
  const items = Array.from({ length: 10 }, (_, index) => `${index} eggs`);
  expect(segmentHtml(aChecklist('list', items))).toMatch(/^<ul class="check two">/);
  expect(segmentHtml(aChecklist('list', [...items, 'Words'.repeat(9)]))).toMatch(
    /^<ul class="check">/,
  );
  const many = aChecklist(
    'list',
    Array.from({ length: 60 }, (_, index) => `${index} eggs`),
  );
  expect(segmentHtml(many)).toMatch(/^<ul class="check two long">/);
  expect(segmentHtml({ ...many, type: 'numbered' })).toMatch(/^<ol class="two long">/);
});
