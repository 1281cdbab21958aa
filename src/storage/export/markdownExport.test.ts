import { describe, expect, it } from 'vitest';
import type { Segment } from '@/model/records';
import { formatDayMonthYear } from '@/model/time/formatDay';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { pageMarkdown, segmentMarkdown, toMarkdown } from './markdownExport';

const id = 's';
const side = (title: string, text: string) => ({ title, items: [{ id, text }] });
const text = (written: string): Segment => ({ id, type: 'text', text: written });

describe('a segment as Markdown', () => {
  const cases: readonly (readonly [Segment, string])[] = [
    [aChecklist(id, ['✓ **Milk**', 'Eggs']), '- [x] **Milk**\n- [ ] Eggs'],
    [
      {
        id,
        type: 'numbered',
        items: [
          { id, text: 'a' },
          { id, text: 'b' },
        ],
      },
      '1. a\n2. b',
    ],
    [
      {
        id,
        type: 'timeline',
        items: [
          { id, label: '09:00', text: 'Gym' },
          { id, label: ' ', text: 'Rest' },
        ],
      },
      '- **9:00 AM** Gym\n- Rest',
    ],
    [
      text('un\u2060*\u2060believ\u2060*\u2060able 2*3*4 x**2+y**2 Gast_2024 https://a.b/*c*'),
      'un*believ*able 2\\*3\\*4 x\\*\\*2+y\\*\\*2 Gast_2024 https://a.b/*c*',
    ],
    [text('Divert with *21#, stop with *22#'), 'Divert with *21#, stop with *22#'],
    [{ id, type: 'log', items: [{ id, time: '21:05', text: 'Pill' }] }, '- 9:05 PM Pill'],
    [{ id, type: 'tally', items: [{ id, text: 'Tea', count: 3 }] }, '- Tea: 3'],
    [
      {
        id,
        type: 'sum',
        items: [
          { id, text: 'Bus', amount: '$4' },
          { id, text: 'Tea', amount: 'free' },
        ],
      },
      '- Bus: $4\n- Tea: free\n\n**Total:** $4',
    ],
    [
      { id, type: 'location', name: 'Pier', address: '1 Bay St', latitude: -33.5, longitude: 151 },
      '📍 Pier — 1 Bay St (-33.50000, 151.00000)',
    ],
    [{ id, type: 'location', name: 'Pier', address: '', latitude: 0 }, '📍 Pier'],
    [{ id, type: 'link', url: 'https://a.b', title: 'A' }, '[A](https://a.b)'],
    [{ id, type: 'photo', file: 'a.jpg', width: 1, height: 1 }, '![Photo](photos/a.jpg)'],
    [{ id, type: 'photo', file: 'a.jpg', width: 1, height: 1, caption: '' }, '![](photos/a.jpg)'],
    [{ id, type: 'heading', level: 2, text: 'Food' }, '## Food'],
    [
      {
        id,
        type: 'table',
        items: [
          { id, cells: ['a|b', 'c'] },
          { id, cells: ['1', '2\n3', '4'] },
        ],
      },
      '| a\\|b | c |  |\n| --- | --- | --- |\n| 1 | 2 3 | 4 |',
    ],
    [{ id, type: 'table', items: [] }, '|  |\n| --- |'],
    [{ id, type: 'toggle', title: '', text: 'Hidden' }, '****\n\nHidden'],
    [
      { id, type: 'columns', left: side('For', 'a'), right: side('Against', 'b') },
      '**For**\n- a\n\n**Against**\n- b',
    ],
    [{ id, type: 'quote', text: 'Hi', who: 'Ann' }, '> Hi — Ann'],
  ];

  it.each(cases.map(([segment, expected]) => [segment.type, expected, segment] as const))(
    'of the kind %s is %j',
    (_, expected, segment) => {
      expect(segmentMarkdown(segment)).toBe(expected);
    },
  );
});

describe('notes as Markdown', () => {
  const createdAt = new Date(2026, 2, 2, 9, 30).getTime();
  /** At half past nine in Auckland */
  const abroad = { createdAt: Date.UTC(2026, 2, 2, 20, 30), utcOffset: 13 * 60 };

  it('are only a heading when there are none', () => {
    expect(toMarkdown(noteData([aNote('empty', { title: 'My Note' })]))).toBe(
      '# Vellumary export\n',
    );
  });

  it('run from the newest day to the pages and the notes without a place', () => {
    const unfilled = {
      id: 'sum',
      type: 'sum',
      items: [{ id: 'row', text: '', amount: '' }],
    } as const;
    const data = noteData(
      [
        aNote('a', { createdAt, title: 'Shop', saved: true, segments: [text('Milk'), unfilled] }),
        aNote('b', { ...abroad, title: ' ', dayKey: '2026-03-03', segments: [text('Later')] }),
        aNote('stub', { movedTo: 'trip', dayKey: '2026-03-03' }),
        aNote('lost', { movedTo: 'toString', title: 'Gone', dayKey: '2026-03-03' }),
        aNote('c', { title: 'Pack', pageId: 'trip', segments: [text('Socks')] }),
        aNote('d', { pageId: 'trip' }),
        aNote('e', { createdAt, title: 'Kept', saved: true, standalone: true }),
      ],
      [aPage('old'), aPage('trip', { title: 'Trip', subtitle: 'By train', updatedAt: 2 })],
    );
    const expected = [
      '# Vellumary export',
      `# ${formatDayMonthYear('2026-03-03')}`,
      '_9:30 AM_',
      'Later',
      '→ Moved to Trip',
      '→ Moved to Gone',
      `# ${formatDayMonthYear('2026-03-02')}`,
      '## Shop 🔖',
      '_9:30 AM_',
      'Milk',
      '# Pages',
      '## Trip',
      '_By train_',
      '### Pack',
      'Socks',
      '## Untitled page',
      '# Saved (from deleted days)',
      `_${formatDayMonthYear('2026-03-02')}_`,
      '## Kept 🔖',
      '_9:30 AM_',
    ];
    expect(toMarkdown(data)).toBe(`${expected.join('\n\n')}\n`);
    expect(pageMarkdown(data, 'trip')).toBe('# Trip\n\n_By train_\n\n### Pack\n\nSocks\n');
    expect(pageMarkdown(data, 'constructor')).toBe('');
  });
});
