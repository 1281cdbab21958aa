import * as fc from 'fast-check';
import { describe, expect, it } from 'vitest';
import type { Block, ListSegment, Segment } from '@/model/records';
import { weave } from '@/model/weave';
import { applySmartFormat } from '@/smart/smartFormat';
import { growsEvenly } from '@/testing/growsEvenly';
import { aChecklist, aNote, aText, frozen, noteData } from '@/testing/notes';
import { copyOf } from './entryCopy';
import { joinNoteSince } from './joinSince';

/** Merges two changed versions of a note, of which ours or theirs is later. */
const mergeBlock3 = (before: Block, ours: Block, theirs: Block, weWin: boolean): Block =>
  joinNoteSince(
    before,
    { ...ours, updatedAt: weWin ? 9 : 8 },
    { ...theirs, updatedAt: weWin ? 8 : 9 },
  );

const mergeSegments3 = (
  before: readonly Segment[],
  ours: readonly Segment[],
  theirs: readonly Segment[],
  weWin: boolean,
): readonly Segment[] => {
  const [old, mine, other] = [before, ours, theirs].map((segments) => aNote('n', { segments }));
  return mergeBlock3(old as Block, mine as Block, other as Block, weWin).segments;
};

it('inserts missing entries next to their neighbours', () => {
  expect(weave(['a', 'b', 'c'], ['x', 'c', 'y', 'z', 'a'], 'top')).toEqual(
    'x a b c y z'.split(' '),
  );
  expect(weave(['a', 'b'], ['x', 'y', 'b'], 'end')).toEqual('a b x y'.split(' '));
});

describe('merging notes', () => {
  const base = aNote('n', { title: 'Base', segments: [aChecklist('l', ['a', 'b', 'c'])] });
  const list = base.segments[0] as ListSegment;
  const withItems = (change: (items: ListSegment['items']) => ListSegment['items']): Block => ({
    ...base,
    segments: [{ ...list, items: change(list.items) }],
  });

  it('keeps the changes of both sides to a list', () => {
    const local = withItems(([a, b]) => [{ ...a, done: true }, b] as ListSegment['items']);
    const remote = withItems(
      ([a, b, c]) =>
        [c, { ...a, text: 'A' }, { id: 'new', text: 'd', done: false }, b] as ListSegment['items'],
    );
    for (const localWins of [true, false]) {
      const merged = mergeBlock3(base, local, { ...remote, updatedAt: 9 }, localWins);
      // The merged note is a new version, so it is later than both.
      expect(merged.updatedAt).toBe(10);
      expect(merged.segments).toMatchObject([
        { items: [{ text: 'A', done: true }, { text: 'd' }, { text: 'b' }] },
      ]);
    }
  });

  it('keeps where an item was written when only one side knows it', () => {
    const here = withItems((items) => items.map((item) => ({ ...item, utcOffset: 60 })));
    const there = withItems((items) => items.map((item) => ({ ...item, done: true })));
    for (const weWin of [true, false]) {
      const [merged] = mergeBlock3(base, here, there, weWin).segments;
      expect(merged).toMatchObject({ items: Array(3).fill({ done: true, utcOffset: 60 }) });
    }
  });

  it.each([
    ['both of two new ones', 'Trip', 'Rome', 'Summer', 'Rome / Summer'],
    ['both of two first ones', '', 'Rome', 'Summer', 'Rome / Summer'],
    ['the one that was extended', 'Trip', 'Rome', 'Rome in May', 'Rome in May'],
    ['the one that is left', 'Trip', '', 'Summer', 'Summer'],
    [
      'what was typed on meanwhile',
      'Rome tr',
      'Rome trip',
      'Summer / Rome tr',
      'Rome trip / Summer',
    ],
    ['the winner’s choice of two', 'Rome / Summer', 'Rome', 'Summer', 'Rome'],
  ])('of titles keeps %s', (_, old, ours, theirs, title) => {
    const titled = (words: string) => ({ ...base, title: words });
    const merge = (local: string, remote: string, localWins: boolean) =>
      mergeBlock3(titled(old), titled(local), titled(remote), localWins).title;
    expect([merge(ours, theirs, true), merge(theirs, ours, false)]).toEqual([title, title]);
  });

  it('keeps what one side wrote into a row to which the other added a column', () => {
    const table = (...cells: string[]) =>
      [{ id: 't', type: 'table', items: [{ id: 'r', cells }] }] as const;
    const [old, wider] = [table('Hotel', '210'), table('Inn', '210', 'Paid')];
    for (const localWins of [true, false]) {
      const merged = table('Inn', '210.50', 'Paid');
      expect(mergeSegments3(old, table('Hotel', '210.50'), wider, localWins)).toEqual(merged);
      expect(mergeSegments3(old, wider, table('Hotel', '210.50'), localWins)).toEqual(merged);
    }
  });

  it('keeps what both wrote into one cell, under one photo or below one quote', () => {
    const photo = { id: 'p', type: 'photo', file: 'p.jpg', width: 1, height: 1 } as const;
    const said = (words?: string): readonly Segment[] => [
      { id: 't', type: 'table', items: [{ id: 'r', cells: ['Ben', words ?? ''] }] },
      { ...photo, ...(words && { caption: words }) },
      { id: 'q', type: 'quote', text: 'Go slow', who: words ?? '' },
    ];
    for (const localWins of [true, false]) {
      const merged = mergeSegments3(said(), said('Drinks'), said('Cake'), localWins);
      expect(merged).toEqual(said(localWins ? 'Drinks / Cake' : 'Cake / Drinks'));
    }
  });

  it('keeps both names and both prices of one expense, which counts once', () => {
    const bill = (text: string, amount: string): readonly Segment[] => [
      { id: 's', type: 'sum', items: [{ id: 'r', text, amount }] },
    ];
    const merge = (localWins: boolean) =>
      mergeSegments3(bill('Car', '$40'), bill('Petrol', '$45'), bill('Fuel', '$54'), localWins);
    expect(merge(true)).toEqual(bill('Petrol / Fuel', '$45 / $54'));
    expect(merge(false)).toEqual(bill('Fuel / Petrol', '$54 / $45'));
  });

  it('keeps the strokes of both sides in a sketch, except for those that one erased', () => {
    const drawn = (...places: number[]) => {
      const strokes = places.map((x) => ({ ink: 'blue', width: 4, points: [x, x, x, 9] }) as const);
      return [{ id: 's', type: 'sketch', aspect: 1, strokes }] as const;
    };
    const merge = (localWins: boolean) =>
      mergeSegments3(drawn(1, 2), drawn(1, 2, 3), drawn(2, 4, 5), localWins);
    expect(merge(true)).toEqual(drawn(2, 3, 4, 5));
    expect(merge(false)).toEqual(drawn(2, 4, 5, 3));
  });

  it('keeps the requests of all members for a photo, until they have it', () => {
    const photo = (...asks: string[]) =>
      [{ id: 'p', type: 'photo', file: 'p.jpg', width: 1, height: 1, asks }] as const;
    expect(mergeSegments3(photo(), photo('Bo'), photo('Cy'), true)).toEqual(photo('Bo', 'Cy'));
    expect(mergeSegments3(photo('Bo'), photo(), photo('Bo', 'Cy'), true)).toEqual(photo('Cy'));
  });

  it.each([
    ['a list', 'Milk\nEggs\nFigs', 'Oats'],
    ['a plan', '18:00 Dinner\n20:00 Film', '22:00 Home'],
  ])(
    'has no duplicates when Smart Format makes %s of one text on both sides, or on one',
    (_, words, more) => {
      const left = (said: string) => {
        const note = aNote('n', { segments: [aText('s', said)] });
        return (
          applySmartFormat(noteData([note]), 'n', ['s'], { now: 1 }).data.blocks.n?.segments ?? []
        );
      };
      const old = [aText('s', words)];
      const longer = `${words}\n${more}`;
      expect(left(longer)).toHaveLength(1);
      for (const localWins of [true, false]) {
        expect(mergeSegments3(old, left(words), left(longer), localWins)).toEqual(left(longer));
        const both = [...left(words), aText('s', more)];
        expect(mergeSegments3(old, left(words), [aText('s', longer)], localWins)).toEqual(both);
        expect(mergeSegments3(old, left(words), old, localWins)).toEqual(left(words));
      }
    },
  );

  it('keeps both versions of a text that both rewrote, the winner’s first, and neither twice', () => {
    const [ours, theirs] = [[aText('s', 'ours')], [aText('s', 'theirs')]];
    const merged = mergeSegments3([aText('s', 'base')], ours, theirs, false);
    expect(merged).toMatchObject([{ text: 'theirs' }, { text: 'ours' }]);
    // A third device hasn't received that yet.
    const met = mergeSegments3([aText('s', 'base')], ours, merged, true);
    expect(met).toEqual(merged);
    const bold = mergeSegments3([aText('s', 'ours')], [aText('s', '**ours**')], merged, true);
    expect(bold).toMatchObject([{ text: 'theirs' }, { text: '**ours**' }]);
    // The copy was edited after it was made.
    const later = [aText('s', 'theirs'), copyOf(aText('s', 'ours'))];
    const more = mergeSegments3(ours, [aText('s', 'ours and **more**')], later, true);
    expect(more).toMatchObject([{ text: 'theirs' }, { text: 'ours and **more**' }]);
    const other = mergeSegments3([aText('s', 'base')], theirs, ours, false);
    expect(mergeSegments3([aText('s', 'base')], other, merged, true)).toHaveLength(2);
  });

  it('keeps both texts of a row, with its other changes', () => {
    const reword = (word: string, done: boolean) =>
      withItems(([a, ...rest]) => [{ ...a, text: word, done }, ...rest] as ListSegment['items']);
    const merged = mergeBlock3(base, reword('Oats', false), reword('Rye', true), true);
    const said = (merged.segments[0] as ListSegment).items.map((row) => [row.text, row.done]);
    expect(said).toEqual([
      ['Oats', true],
      ['Rye', true],
      ['b', false],
      ['c', false],
    ]);
    const longer = mergeBlock3(base, reword('a', false), reword('a and b', false), true);
    expect((longer.segments[0] as ListSegment).items[0]?.text).toBe('a and b');
  });

  it('takes two rows of a plan for different ones when only their times differ', () => {
    const plan = (...rows: readonly string[]) =>
      rows.map((row) => {
        const [label = '', text = ''] = row.split(' ');
        return { id: label, label, text };
      });
    const merge = (...versions: readonly string[][]) => {
      const [old, a, b] = versions.map(
        (rows) => [{ id: 'plan', type: 'timeline', items: plan(...rows) }] as const,
      );
      const [merged] = mergeSegments3(old ?? [], a ?? [], b ?? [], true);
      return (
        merged?.type === 'timeline' && merged.items.map(({ label, text }) => `${label} ${text}`)
      );
    };
    const [early, late] = ['10:00 Break', '15:00 Break'];
    expect(merge(['10:00 Pause', late], ['10:00 Snack', late], [early, late])).toEqual([
      '10:00 Snack',
      early,
      late,
    ]);
    expect(merge([early, late], [early], [late])).toEqual([]);
  });

  it('keeps a text edited here beside the list that it became there', () => {
    const list = aChecklist('s', ['a']);
    const merged = mergeSegments3([aText('s', 'a')], [aText('s', 'a b')], [list], true);
    expect(merged).toMatchObject([
      aText('s', 'a b'),
      { type: 'checklist', items: [{ text: 'a' }] },
    ]);
  });

  it('keeps a row once that was moved to another list here and ticked there', () => {
    const [first, second] = [aChecklist('l', ['a']), aChecklist('m', ['b'])];
    const moved = [
      { ...first, items: [] },
      { ...second, items: [...second.items, ...first.items] },
    ];
    const ticked = [aChecklist('l', ['✓ a']), second];
    const merged = mergeSegments3([first, second], moved, ticked, true);
    expect(merged.flatMap((one) => (one as ListSegment).items)).toHaveLength(2);
  });

  it('keeps a segment that one side removed and the other changed', () => {
    expect(mergeSegments3([aText('s', 'a')], [], [aText('s', 'b')], true)).toEqual([
      aText('s', 'b'),
    ]);
    expect(mergeSegments3([aText('s', 'a')], [], [aText('s', 'a')], true)).toEqual([]);
  });

  it('merges a list of which one side rewrote every row in a time that grows with its length', () => {
    const listOf = (length: number, word: string) => {
      const rows = Array.from({ length }, (_, at) => `${word} ${at}`);
      return aNote('n', { segments: [aChecklist('l', rows)] });
    };
    const merge = (length: number) => {
      const old = listOf(length, 'old');
      mergeBlock3(old, { ...old, title: 'Ours' }, listOf(length, 'new'), true);
    };
    expect(growsEvenly(merge, 500)).toBe(true);
  });

  it('gives both devices the same note', async () => {
    const words = fc.constantFrom('', 'a', 'b', 'c');
    const ids = fc.constantFrom('1', '2', '3', '4');
    const segments = fc.uniqueArray(
      fc.oneof(
        fc.record({ id: ids, type: fc.constant('text' as const), text: words }),
        fc.record({ id: ids, text: words }).map(({ id, text }) => aChecklist(id, [text, 'x'])),
        fc.record({ id: ids, text: words }).map(({ id, text }) => aChecklist(id, [text])),
      ),
      { selector: ({ id }) => id },
    );
    const note = fc
      .record({ title: words, updatedAt: fc.nat(3), segments })
      .map((fields) => frozen(aNote('n', fields)));
    await fc.assert(
      fc.property(note, note, note, (before, here, there) => {
        const merged = mergeBlock3(before, here, there, true);
        expect(merged).toEqual(mergeBlock3(before, there, here, false));
        const held = merged.segments.map(({ id }) => id);
        expect(new Set(held).size).toBe(held.length);
      }),
      { numRuns: 500 },
    );
  });
});
