import { describe, expect, it } from 'vitest';
import { LIST_KINDS, PAGE_ONLY_KINDS, ROW_KINDS } from '@/model/kinds';
import type { Segment } from '@/model/records';
import { blockIsEmpty, rowIsEmpty, segmentIsEmpty } from './emptiness';
import {
  makeBlock,
  makeColumnSide,
  makeItem,
  makePageSegment,
  makeRow,
  makeTextSegment,
} from './makeBlock';
import { blockPlainText, segmentPlainText } from './plainText';

const noon = new Date(2026, 4, 5, 12, 7).getTime();

describe('a new note', () => {
  it.each([...ROW_KINDS, ...PAGE_ONLY_KINDS, 'text', 'link'] as const)(
    'of %s has one such segment',
    (kind) => {
      const block = makeBlock(kind, '2026-05-05', noon);
      expect(block.segments.map((segment) => segment.type)).toEqual([kind]);
      expect(block).toMatchObject({ createdAt: noon, updatedAt: noon, saved: false });
      expect(blockIsEmpty(block)).toBe(kind !== 'divider');
    },
  );

  it('has no segment until a place is chosen, the current time in a log, and ticks only in a checklist', () => {
    expect(makeBlock('location', '2026-05-05')).toMatchObject({
      titlePlaceholder: 'Location',
      segments: [],
    });
    expect(makeBlock('log', '2026-05-05', noon).segments).toMatchObject([
      { items: [{ time: '12:07' }] },
    ]);
    expect(LIST_KINDS.map((kind) => makeItem('', kind).done)).toEqual([
      false,
      undefined,
      undefined,
    ]);
    expect(makeItem()).not.toHaveProperty('done');
    expect(makePageSegment('text' as Segment['type'])).toBeUndefined();
  });
});

describe('emptiness', () => {
  it('of a row depends on all that was typed in it', () => {
    expect(rowIsEmpty(makeRow('log', ' ', noon))).toBe(true);
    expect(rowIsEmpty({ ...makeRow('tally'), count: 3 })).toBe(false);
    expect(rowIsEmpty({ ...makeRow('timeline'), label: 'Doors' })).toBe(false);
    expect(rowIsEmpty({ ...makeRow('sum'), amount: '4' })).toBe(false);
  });

  it('of a note only ignores the default title', () => {
    const block = makeBlock('text', '2026-05-05');
    expect(blockIsEmpty({ ...block, title: 'My Note ' })).toBe(false);
    expect(blockIsEmpty({ ...block, title: '  ' })).toBe(true);
    expect(blockIsEmpty({ ...block, title: '', segments: [], movedTo: 'p1' })).toBe(false);
    expect(blockIsEmpty({ ...block, segments: [makeTextSegment('x')] })).toBe(false);
  });

  it('of columns ends with a typed title', () => {
    const named = (title: string) =>
      segmentIsEmpty({
        id: 's',
        type: 'columns',
        left: makeColumnSide('For'),
        right: makeColumnSide(title),
      });
    expect(['Cons', 'Against', ''].map(named)).toEqual([false, true, true]);
  });

  it('of a photo is impossible, and that of a sketch ends with its first stroke', () => {
    expect(segmentIsEmpty({ id: 's', type: 'photo', file: 'a.jpg', width: 1, height: 1 })).toBe(
      false,
    );
    const stroke = { ink: 'blue', width: 2, points: [0, 0] } as const;
    expect(segmentIsEmpty({ id: 's', type: 'sketch', aspect: 1, strokes: [stroke] })).toBe(false);
  });
});

describe('plain text', () => {
  const columns = makePageSegment('columns');
  it.each<[string, Segment]>([
    [
      'tea 0\n2',
      {
        id: 's',
        type: 'tally',
        items: [
          { id: 'a', text: 'tea', count: 0 },
          { id: 'b', text: '', count: 2 },
        ],
      },
    ],
    [
      'start\n7:00 PM doors',
      {
        id: 's',
        type: 'timeline',
        items: [
          { id: 'a', label: '', text: 'start' },
          { id: 'b', label: '19:00', text: 'doors' },
        ],
      },
    ],
    ['bread 2,50', { id: 's', type: 'sum', items: [{ id: 'a', text: 'bread', amount: '2,50' }] }],
    ['Café — 1 High St', { id: 's', type: 'location', name: 'Café', address: '1 High St' }],
    ['Café', { id: 's', type: 'location', name: 'Café', address: '' }],
    ['Home https://a.b', { id: 's', type: 'link', url: 'https://a.b', title: 'Home' }],
    ['Be brief', { id: 's', type: 'quote', text: 'Be brief', who: '  ' }],
    ['Be brief — Ann', { id: 's', type: 'quote', text: 'Be brief', who: 'Ann' }],
    ['For\nAgainst', columns],
    [
      'a · c',
      {
        id: 's',
        type: 'table',
        items: [
          { id: 'r', cells: ['a', ' ', 'c'] },
          { id: 'q', cells: ['', ''] },
        ],
      },
    ],
    ['', { id: 's', type: 'divider' }],
  ])('%j', (text, segment) => expect(segmentPlainText(segment)).toBe(text));

  it('of a note leaves out its title and blank parts', () => {
    const segments = [makeTextSegment('one'), makeTextSegment(' '), makeTextSegment('two')];
    expect(blockPlainText({ ...makeBlock('text', '2026-05-05'), segments })).toBe('one\ntwo');
  });
});
