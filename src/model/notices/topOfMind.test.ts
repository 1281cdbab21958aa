import { describe, expect, it } from 'vitest';
import type { Segment } from '@/model/records';
import { aChecklist, aNote } from '@/testing/notes';
import { decideTopOfMind, notePieces, TOP_OF_MIND_BODY, topOfMindSummary } from './topOfMind';

const text = (words: string): Segment => ({ id: 't', type: 'text', text: words });
const lists = (...texts: readonly (readonly string[])[]) =>
  texts.map((items, index) => aNote(`${index}`, { segments: [aChecklist(`l${index}`, items)] }));

describe('what Today’s notice says', () => {
  it.each([
    [
      [
        ['milk', '✓ tea', 'eggs'],
        ['Milk', 'bread'],
      ],
      'Milk, Eggs, Bread',
    ],
    [
      [['call the plumber about the leak', 'buy milk']],
      'Call the plumber about the leak, Buy milk',
    ],
    [
      [['Fetch the parcel', 'Water plants', 'Dinner with Ana at eight']],
      'Fetch the parcel, Water plants and more',
    ],
    [[['a'.repeat(42) + ' b'.repeat(9)]], `A${'a'.repeat(41)}…`],
    [[['x'.repeat(50), 'milk']], `X${'x'.repeat(33)}… and more`],
    [[[`${'x'.repeat(41)}👩‍👩‍👧 and on`]], `X${'x'.repeat(40)}…`],
    [[['✓ all', '✓ done']], TOP_OF_MIND_BODY],
  ])('%j', (items, summary) => {
    expect(topOfMindSummary(lists(...items))).toBe(summary);
    expect(summary.length).toBeLessThanOrEqual(44);
  });

  it.each<[string, string, Segment[], string[]]>([
    ['a text by its first line', 'My Note', [text('**Shopping**:\nmilk')], ['Shopping']],
    ['a title', ' Plan the week ', [text('Monday')], ['Plan the week']],
    ['nothing of a list that is done', 'Packing', [aChecklist('l', ['✓ Socks'])], []],
    [
      'totals, places and links',
      'Trip',
      [
        {
          id: 'a',
          type: 'sum',
          items: [
            { id: '1', text: 'Bus', amount: '€3.50' },
            { id: '2', text: '', amount: '€4' },
          ],
        },
        { id: 'b', type: 'location', name: '', address: 'Main Road 1' },
        { id: 'c', type: 'link', url: 'example.org', title: 'An\nexample' },
        { id: 'd', type: 'tally', items: [{ id: '1', text: 'Cups', count: 2 }] },
        { id: 'e', type: 'log', items: [{ id: '1', text: 'Arrived', time: '09:00' }] },
      ],
      ['Trip €7.50', 'Main Road 1', 'An example', 'Cups 2'],
    ],
  ])('%s', (_, title, segments, pieces) => {
    expect(notePieces(aNote('a', { title, segments }))).toEqual(pieces);
  });
});

describe('when Today’s notice is posted', () => {
  const shown = {
    enabled: true,
    todayHasContent: true,
    today: '2026-03-02',
    presented: true,
    postedDay: '2026-03-02',
    postedSummary: 'Milk',
    summary: 'Milk',
    handledDay: null,
  };
  it.each([
    ['stays as it is', {}, 'none'],
    ['follows the notes', { summary: 'Eggs' }, 'post'],
    ['follows the day', { postedDay: '2026-03-01' }, 'post'],
    ['comes back after the phone dropped it', { presented: false }, 'post'],
    ['goes when done for today', { handledDay: '2026-03-02' }, 'remove'],
    ['comes back after yesterday was done', { presented: false, handledDay: '2026-03-01' }, 'post'],
    ['goes with the last note', { todayHasContent: false }, 'remove'],
    ['goes when switched off', { enabled: false }, 'remove'],
    ['isn’t removed twice', { enabled: false, presented: false }, 'none'],
  ])('%s', (_, change, kind) => {
    expect(decideTopOfMind({ ...shown, ...change }).kind).toBe(kind);
  });
});
