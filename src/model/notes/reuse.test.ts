import { describe, expect, it } from 'vitest';
import type { Segment } from '@/model/records';
import { layoutSegment, type ReuseMode, reuseSegment } from './reuse';

/** One filled segment of every kind that has rows, and a few that have none. */
const FILLED: readonly Segment[] = [
  { id: 's1', type: 'checklist', items: [{ id: 'i1', text: 'Milk', done: true }] },
  { id: 's2', type: 'bullets', items: [{ id: 'i2', text: 'Blue' }] },
  { id: 's3', type: 'numbered', items: [{ id: 'i3', text: 'Stir' }] },
  { id: 's4', type: 'timeline', items: [{ id: 'i4', label: '09:00', text: 'Leave' }] },
  { id: 's5', type: 'log', items: [{ id: 'i5', time: '08:15', text: 'Woke' }] },
  { id: 's6', type: 'tally', items: [{ id: 'i6', text: 'Laps', count: 4 }] },
  { id: 's7', type: 'sum', items: [{ id: 'i7', text: 'Fuel', amount: '$42' }] },
  {
    id: 's8',
    type: 'table',
    items: [
      { id: 'i8', cells: ['Lift', 'Sets'] },
      { id: 'i9', cells: ['Squat', '5'] },
      { id: 'i10', cells: ['Row', '3'] },
    ],
  },
  {
    id: 's9',
    type: 'columns',
    left: { title: 'For', items: [{ id: 'i11', text: 'Cheap' }] },
    right: { title: 'Against', items: [{ id: 'i12', text: 'Far' }] },
  },
  { id: 's10', type: 'text', text: 'Words', smartFormatOptOut: true },
  { id: 's11', type: 'toggle', title: 'More', text: 'Hidden' },
  { id: 's12', type: 'quote', text: 'Less, but better', who: 'D. R.' },
  { id: 's13', type: 'heading', level: 2, text: 'Plan' },
  { id: 's14', type: 'photo', file: 'a.jpg', width: 4, height: 3 },
];

/** The text of a record with every id blanked, and the ids it held. */
function split(value: unknown): { content: unknown; ids: string[] } {
  const ids: string[] = [];
  const content = JSON.parse(JSON.stringify(value), (key, inner) => {
    if (key !== 'id') return inner;
    ids.push(inner);
    return '';
  });
  return { content, ids };
}

describe('reuseSegment', () => {
  it('gives the segment and everything in it a new id', () => {
    const before = split(FILLED).ids;
    const after = split(FILLED.map((segment) => reuseSegment(segment, 'duplicate'))).ids;
    expect(after).toHaveLength(before.length);
    expect(new Set([...before, ...after]).size).toBe(before.length * 2);
  });

  it.each<[ReuseMode, object]>([
    ['duplicate', { s1: { done: false }, s5: { time: '' } }],
    ['preset', { s1: { done: false }, s5: { time: '' }, s6: { count: 0 }, s7: { amount: '' } }],
  ])('in the mode %s clears exactly what the mode names', (mode, cleared) => {
    const expected = FILLED.map((segment) => {
      const patch = (cleared as Record<string, object>)[segment.id];
      if (!patch || !('items' in segment)) return segment;
      return { ...segment, items: segment.items.map((row) => ({ ...row, ...patch })) };
    });
    const copies = FILLED.map((segment) => reuseSegment(segment, mode));
    expect(split(copies).content).toEqual(split(expected).content);
  });
});

describe('layoutSegment', () => {
  it('keeps the structure and drops the words', () => {
    const layouts = FILLED.map(layoutSegment);
    expect(split(layouts).content).toEqual([
      { id: '', type: 'checklist', items: [{ id: '', text: '', done: false }] },
      { id: '', type: 'bullets', items: [{ id: '', text: '' }] },
      { id: '', type: 'numbered', items: [{ id: '', text: '' }] },
      { id: '', type: 'timeline', items: [{ id: '', label: '', text: '' }] },
      { id: '', type: 'log', items: [{ id: '', time: '', text: '' }] },
      { id: '', type: 'tally', items: [{ id: '', text: '', count: 0 }] },
      { id: '', type: 'sum', items: [{ id: '', text: '', amount: '' }] },
      {
        id: '',
        type: 'table',
        items: [
          { id: '', cells: ['Lift', 'Sets'] },
          { id: '', cells: ['', ''] },
        ],
      },
      {
        id: '',
        type: 'columns',
        left: { title: 'For', items: [{ id: '', text: '' }] },
        right: { title: 'Against', items: [{ id: '', text: '' }] },
      },
      { id: '', type: 'text', text: '', smartFormatOptOut: true },
      { id: '', type: 'toggle', title: 'More', text: '' },
      { id: '', type: 'quote', text: '', who: '' },
      { id: '', type: 'heading', level: 2, text: 'Plan' },
      null,
    ]);
  });

  it('leaves a table without rows empty', () => {
    expect(layoutSegment({ id: 't', type: 'table', items: [] })).toMatchObject({ items: [] });
  });
});
