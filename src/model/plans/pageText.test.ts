import { describe, expect, it } from 'vitest';
import type { Segment } from '@/model/records';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { pagePlainText } from './pageText';

const textOf = (...segments: Segment[]) => {
  const data = noteData([aNote('note', { pageId: 'page', segments })], [aPage('page')]);
  return pagePlainText(data, 'page').split('\n').slice(2);
};

it.each<[Segment, string[]]>([
  [{ id: 's', type: 'text', text: 'One **two**\n\n three' }, ['One two', ' three']],
  [aChecklist('s', ['✓ Tent', '', '*Stove*']), ['☑ Tent', '☐ Stove']],
  [
    {
      id: 's',
      type: 'numbered',
      items: [
        { id: 'a', text: 'Stir' },
        { id: 'b', text: ' ' },
        { id: 'c', text: 'Serve' },
      ],
    },
    ['1. Stir', '2. Serve'],
  ],
  [
    {
      id: 's',
      type: 'timeline',
      items: [
        { id: 'a', label: '9:00', text: 'Breakfast' },
        { id: 'b', label: '', text: '' },
        { id: 'c', label: '10:30', text: 'Walk' },
        { id: 'd', label: 'Late', text: '' },
      ],
    },
    ['9:00 AM   Breakfast', '10:30 AM  Walk', 'Late'],
  ],
  [{ id: 's', type: 'log', items: [{ id: 'a', time: '08:15', text: 'Woke' }] }, ['8:15 AM  Woke']],
  [
    {
      id: 's',
      type: 'tally',
      items: [
        { id: 'a', text: 'Laps', count: 0 },
        { id: 'b', text: '', count: 0 },
      ],
    },
    ['Laps: 0'],
  ],
  [
    {
      id: 's',
      type: 'sum',
      items: [
        { id: 'a', text: 'Fuel', amount: '$42' },
        { id: 'b', text: 'Parking', amount: '$9.50' },
      ],
    },
    ['Fuel     $42', 'Parking  $9.50', 'Total: $51.50'],
  ],
  [{ id: 's', type: 'location', name: 'Hut', address: 'Hill 1' }, ['📍 Hut, Hill 1']],
  [{ id: 's', type: 'link', url: 'a.example', title: 'Map' }, ['Map: a.example']],
  [{ id: 's', type: 'heading', level: 1, text: 'Food' }, ['FOOD']],
  [{ id: 's', type: 'callout', text: 'Mind\n\n\n\nthe gap' }, ['! Mind', '', 'the gap']],
  [{ id: 's', type: 'toggle', title: 'More', text: 'a\n\nb' }, ['More', 'a', 'b']],
  [{ id: 's', type: 'quote', text: 'So', who: 'Ada' }, ['“So” — Ada']],
  [{ id: 's', type: 'photo', file: 'a.jpg', width: 1, height: 1, caption: 'Us' }, ['[Photo: Us]']],
  [
    {
      id: 's',
      type: 'table',
      items: [
        { id: 'a', cells: ['Lift', 'Sets'] },
        { id: 'b', cells: ['**Squat**', ''] },
      ],
    },
    ['Lift   Sets', 'Squat'],
  ],
  [
    {
      id: 's',
      type: 'columns',
      left: { title: 'For', items: [{ id: 'a', text: 'Cheap' }] },
      right: { title: 'Against', items: [{ id: 'b', text: '' }] },
    },
    ['For:', '• Cheap', 'Against:'],
  ],
])('writes %j', (segment, lines) => {
  expect(textOf(segment)).toEqual(lines);
});

describe('a page as text', () => {
  it('begins with its title, date and subtitle', () => {
    const data = noteData(
      [
        aNote('blank', {
          pageId: 'page',
          title: 'My Note',
          segments: [{ id: 's', type: 'text', text: '\n' }],
        }),
        aNote('titled', { pageId: 'page', title: '**Packing**' }),
        aNote('stub', { pageId: 'page', title: 'Moved', movedTo: 'other' }),
        aNote('list', { pageId: 'page', title: 'Food', segments: [aChecklist('l', ['Rice'])] }),
      ],
      [aPage('page', { title: ' Trip ', subtitle: 'To the sea' }), aPage('empty')],
    );
    expect(pagePlainText(data, 'page', 'Mon 2 Mar')).toBe(
      'TRIP\nMon 2 Mar\nTo the sea\n\nMy Note\n\nPacking\n\nFood\n☐ Rice',
    );
    expect(pagePlainText(data, 'empty')).toBe('UNTITLED PAGE');
    expect(pagePlainText(data, 'toString')).toBe('');
  });
});
