import * as fc from 'fast-check';
import { describe, expect, it } from 'vitest';
import { updateBlock } from '@/model/notes/noteOperations';
import { addScheduledCopies } from '@/model/notes/schedules';
import type { Block, NoteData, ShareInfo } from '@/model/records';
import type { Tombstones } from '@/model/settings';
import { aChecklist, aNote, aPage, frozen, noteData } from '@/testing/notes';
import { mergeSync } from './mergeSync';
import { readDoc, type SyncDoc, sameSyncDoc } from './syncDoc';

const DAY = '2026-03-02';
const DAY_MS = 24 * 60 * 60 * 1000;
const text = (words: string) => [{ id: 's', type: 'text', text: words } as const];

const doc = (data: NoteData, members: Partial<SyncDoc> = {}): SyncDoc =>
  frozen({ v: 3, savedAt: 100, device: 'other', data, tombstones: {}, ...members });

type Side = { data: NoteData; tombstones?: Tombstones; at?: number };
const merge = (local: Side, remote: Side, base: NoteData | null = null) =>
  mergeSync(
    { data: local.data, tombstones: local.tombstones ?? {}, changedAt: local.at ?? 50 },
    doc(remote.data, { tombstones: remote.tombstones ?? {}, savedAt: remote.at ?? 100 }),
    1000,
    base,
  );

describe('mergeSync', () => {
  const base = noteData([aNote('a', { updatedAt: 10 }), aNote('b'), aNote('c')]);
  const edit = (fields: Partial<Block>): NoteData =>
    frozen({ ...base, blocks: { ...base.blocks, a: { ...(base.blocks.a as Block), ...fields } } });

  it('changes nothing when both say the same in another order', () => {
    const reordered = JSON.parse(JSON.stringify(base), (_, value) =>
      Array.isArray(value) || typeof value !== 'object'
        ? value
        : Object.fromEntries(Object.entries(value).reverse()),
    );
    expect(merge({ data: base }, { data: reordered }, base).data).toBe(base);
    expect(merge({ data: base }, { data: reordered }).data).toBe(base);
  });

  it('takes the side that changed, and of two changed texts both', () => {
    const [ours, theirs] = [edit({ segments: text('ours') }), edit({ segments: text('theirs') })];
    const before = edit({ segments: text('') });
    expect(merge({ data: before }, { data: theirs }, before).data.blocks.a).toEqual(
      theirs.blocks.a,
    );
    expect(merge({ data: ours }, { data: before }, before).data.blocks.a).toBe(ours.blocks.a);
    const both = merge({ data: ours }, { data: theirs }, before).data.blocks.a;
    expect(both).toMatchObject({
      updatedAt: 11,
      segments: [{ text: 'theirs' }, { text: 'ours', id: 'sx2' }],
    });
  });

  it('lets a deletion win over edits before it, and lose to those after', () => {
    const gone = noteData([aNote('b'), aNote('c')]);
    const remote = { data: gone, tombstones: { a: 20 } };
    const merged = (updatedAt: number) => merge({ data: edit({ updatedAt }) }, remote, base).data;
    expect(merged(20)).toEqual(gone);
    expect(merged(21).days[DAY]).toEqual(['a', 'b', 'c']);
  });

  it('lets no copy of a repeating note undo what another device did to the same one before', () => {
    const schedule = { id: 's', title: 'Water', segments: [], days: [1], createdAt: 1 };
    const repeating = { schedules: [schedule], syncTombstones: {} };
    const madeAt = (time: number) => addScheduledCopies(noteData([]), repeating, DAY, time);
    const id = `sch-s-${DAY}`;
    const late = { data: frozen(madeAt(90)) };
    expect(merge(late, { data: noteData([]), tombstones: { [id]: 60 } }).data.blocks).toEqual({});

    const early = madeAt(50);
    const watered = updateBlock(early, id, (note) => ({ ...note, title: 'Watered' }), 60);
    expect(merge(late, { data: frozen(watered) }).data).toEqual(watered);
  });

  it('forgets deletions after 120 days', () => {
    const now = 500 * DAY_MS;
    const tombstones = { old: now - 121 * DAY_MS, recent: now - 119 * DAY_MS };
    const local = { data: base, tombstones, changedAt: 0 };
    expect(mergeSync(local, null, now)).toEqual({
      data: base,
      tombstones: { recent: tombstones.recent },
    });
  });

  it('follows the order of the side that changed last, with newcomers next to their neighbours', () => {
    const ours = noteData([aNote('c'), aNote('mine'), aNote('b'), aNote('a')]);
    const theirs = noteData([aNote('new'), aNote('a'), aNote('b'), aNote('c')]);
    const order = (at: number) =>
      merge({ data: ours, at }, { data: theirs, at: 100 }).data.days[DAY];
    expect(order(101)).toEqual('new c mine b a'.split(' '));
    expect(order(99)).toEqual('new a b c mine'.split(' '));
  });

  it('brings notes of a deleted page back to their day, and keeps this device’s sharing', () => {
    const shared = { mine: true } as ShareInfo;
    const ours = noteData([aNote('a', { pageId: 'p' }), aNote('b', { shared })], [aPage('p')]);
    const theirs = noteData([aNote('b', { title: 'B', updatedAt: 9 })]);
    const { data } = merge({ data: ours }, { data: theirs, tombstones: { p: 5 } });
    expect(data.pages).toEqual({});
    expect(data.days).toEqual({ [DAY]: ['b', 'a'] });
    expect(data.blocks.b).toMatchObject({ title: 'B', shared });
  });

  it('brings two devices to the same notes, and then leaves them alone', async () => {
    const words = fc.constantFrom('', 'a', 'b');
    const notes = (latest: number) =>
      fc
        .uniqueArray(
          fc.record({
            id: fc.constantFrom('1', '2', '3', '4'),
            dayKey: fc.constantFrom(DAY, '2026-03-03'),
            title: words,
            segments: fc.oneof(
              words.map(text),
              words.map((word) => [aChecklist('s', [word])]),
            ),
            updatedAt: fc.nat(latest),
            pageId: fc.constantFrom(undefined, 'p'),
          }),
          { selector: ({ id }) => id },
        )
        .map((list) =>
          noteData(
            list.map(({ pageId, ...fields }) =>
              aNote(fields.id, { ...fields, ...(pageId && { pageId }) }),
            ),
            [aPage('p')],
          ),
        );
    await fc.assert(
      fc.property(notes(3), notes(3), fc.option(notes(0)), (phone, tablet, before) => {
        const onPhone = merge({ data: phone, at: 1 }, { data: tablet, at: 2 }, before).data;
        const atOnce = merge({ data: tablet, at: 2 }, { data: phone, at: 1 }, before).data;
        expect(onPhone.blocks).toEqual(atOnce.blocks);

        const onTablet = merge({ data: tablet, at: 2 }, { data: onPhone, at: 3 }, before).data;
        const again = merge({ data: onPhone, at: 1 }, { data: onTablet, at: 4 }, onPhone).data;
        expect(again).toEqual(onTablet);
        expect(merge({ data: onTablet, at: 2 }, { data: again, at: 5 }, onTablet).data).toBe(
          onTablet,
        );
      }),
      { numRuns: 500 },
    );
  });
});

describe('sync documents', () => {
  const data = noteData([aNote('a')]);
  const written = (members: object) => JSON.stringify({ ...doc(data), ...members });

  it('reads what a device wrote, but never half of it', () => {
    expect(readDoc(written({ tombstones: { a: 1, b: 'x' } }))).toEqual(
      doc(data, { tombstones: { a: 1 } }),
    );
    expect(readDoc(written({ v: 4 }))).toBe('newer');
    const damaged = { ...data, blocks: { ...data.blocks, b: {} } };
    for (const wrong of [{ v: 0 }, { tombstones: null }, { data: damaged }, { data: {} }]) {
      expect(readDoc(written(wrong))).toBeNull();
    }
    expect(readDoc('{')).toBeNull();
  });

  it('needs no other document for another order of collections', () => {
    const kept = { gemsWon: ['a', 'b'], schedules: [{ id: '1', title: 'x' }] };
    const reordered = { schedules: [{ title: 'x', id: '1' }], gemsWon: ['b', 'a'] };
    expect(sameSyncDoc(doc(data, { kept }), data, {}, reordered)).toBe(true);
    expect(sameSyncDoc(doc(data, { kept }), data, {}, { ...kept, gemsWon: ['a'] })).toBe(false);
    expect(sameSyncDoc(doc(data), data, { a: 1 }, undefined)).toBe(false);
  });
});
