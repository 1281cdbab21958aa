import * as fc from 'fast-check';
import { describe, expect, it } from 'vitest';
import { updateBlock } from '@/model/notes/noteOperations';
import { addScheduledCopies } from '@/model/notes/schedules';
import type { Block, NoteData, ShareInfo } from '@/model/records';
import type { Tombstones } from '@/model/settings';
import { aChecklist, aNote, aPage, frozen, noteData } from '@/testing/notes';
import { editsOfStranger, editsSince, type NoteEdits } from './edits';
import { mergeSync, pruneTombstones } from './mergeSync';
import { writeNotes } from './notesText';
import { readDoc, type SyncDoc, sameSyncDoc, writeDoc } from './syncDoc';

const DAY = '2026-03-02';
const DAY_MS = 24 * 60 * 60 * 1000;
const text = (words: string) => [{ id: 's', type: 'text', text: words } as const];

const doc = (data: NoteData, members: Partial<SyncDoc> = {}): SyncDoc =>
  frozen({ v: 3, savedAt: 100, device: 'other', data, tombstones: {}, edits: null, ...members });

type Side = { data: NoteData; tombstones?: Tombstones; at?: number };

/** Without a base, the two devices meet for the first time, with notes of the same backup. */
const merge = (local: Side, remote: Side, before?: NoteData) => {
  const base = { data: before ?? remote.data, edits: {} };
  const edits = before
    ? editsSince(base, local.data, 'here')
    : editsOfStranger(base, local.data, 'here', 1000);
  const { data, tombstones = {}, at = 50 } = local;
  const theirs = { tombstones: remote.tombstones ?? {}, savedAt: remote.at ?? 100 };
  return mergeSync({ data, edits, tombstones, savedAt: at }, doc(remote.data, theirs), 1000, base);
};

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
    const [ours, theirs] = ['ours', 'theirs'].map((words) =>
      edit({ segments: text(words), updatedAt: 20 }),
    ) as [NoteData, NoteData];
    const before = edit({ segments: text('') });
    expect(merge({ data: before }, { data: theirs }, before).data.blocks.a).toEqual(
      theirs.blocks.a,
    );
    expect(merge({ data: ours }, { data: before }, before).data.blocks.a).toBe(ours.blocks.a);
    const both = merge({ data: ours }, { data: theirs }, before).data.blocks.a;
    expect(both).toMatchObject({
      updatedAt: 21,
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
    expect(pruneTombstones(tombstones, now)).toEqual({ recent: tombstones.recent });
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

  it('brings two devices that merge at once to the same notes, and then leaves them alone', async () => {
    const words = fc.constantFrom('', 'a', 'b');
    const content = fc.oneof(
      words.map(text),
      words.map((word) => [aChecklist('s', [word])]),
    );
    /** Of each of these notes a title, segments, a day and perhaps a page; null where it is as before. */
    const changes = fc.array(
      fc.option(fc.tuple(words, content, fc.constantFrom(DAY, '2026-03-03'), fc.boolean())),
      { minLength: 3, maxLength: 3 },
    );
    const notesWith = (
      changed: typeof changes extends fc.Arbitrary<infer T> ? T : never,
      at: number,
    ) =>
      noteData(
        changed.map((change, index) => {
          const [title, segments, dayKey, onPage] = change ?? ['', text(''), DAY, false];
          const fields = { title, segments, dayKey, updatedAt: change ? at : 1 };
          return aNote(`${index}`, { ...fields, ...(onPage && { pageId: 'p' }) });
        }),
        [aPage('p')],
      );
    await fc.assert(
      fc.property(changes, changes, fc.integer({ min: 2, max: 4 }), (onPhone, onTablet, at) => {
        const base = { data: notesWith([null, null, null], 1), edits: {} };
        const begin = (device: string, data: NoteData, savedAt: number) => ({
          ...{ device, data, savedAt, tombstones: {} },
          edits: editsSince(base, data, device) as NoteEdits,
        });
        type Device = ReturnType<typeof begin>;
        const take = (device: Device, { data, ...other }: Device): Device => ({
          device: device.device,
          ...mergeSync(device, doc(data, other), 1000, base),
        });
        const phone = begin('phone', notesWith(onPhone, 3), 5);
        const tablet = begin('tablet', notesWith(onTablet, at), 6);
        const [first, second] = [take(phone, tablet), take(tablet, phone)];
        expect(first.data).toEqual(second.data);
        expect(take(first, second).data).toBe(first.data);
      }),
      { numRuns: 500 },
    );
  });

  it('tells two changes made at once from one after the other', () => {
    const write = (words: string, updatedAt: number) =>
      noteData([aNote('a', { segments: text(words), updatedAt })]);
    // The tablet hears of the phone's words only after it has written its own, and sent them.
    const edits = { a: { '@1': 1, tablet: 9 } };
    const tablet = doc(write('tablet', 9), { edits });
    const sent = { data: write('phone', 5), edits: { a: { '@1': 1, phone: 5 } } };
    const phone = { ...sent, tombstones: {}, savedAt: 5 };
    const both = mergeSync(phone, tablet, 1000, sent).data.blocks.a;
    expect(both?.segments).toMatchObject([{ text: 'tablet' }, { text: 'phone' }]);

    const heard = { ...tablet, edits: { a: { '@1': 1, phone: 5, tablet: 9 } } };
    expect(mergeSync(phone, heard, 1000, sent).data).toEqual(tablet.data);
  });

  it('keeps the words of a note that has only lost its page since the last merge', () => {
    const write = (words: string, updatedAt: number, fields: Partial<Block> = {}) =>
      noteData([aNote('a', { segments: text(words), updatedAt, ...fields })]);
    const last = { data: write('new', 5, { pageId: 'p' }), edits: { a: { phone: 5 } } };
    const data = write('new', 5);
    const phone = {
      data,
      edits: editsSince(last, data, 'phone'),
      tombstones: { p: 6 },
      savedAt: 5,
    };
    const tablet = doc(write('old', 3), { edits: { a: { phone: 3 } } });
    expect(mergeSync(phone, tablet, 1000, last).data).toEqual(data);
  });
});

describe('sync documents', () => {
  const data = noteData([aNote('a')]);
  const written = (members: object) => JSON.stringify({ ...doc(data), ...members });
  const read = (text: string) => readDoc(text, data);

  it('reads what a device wrote, but never half of it', async () => {
    const found = await read(written({ tombstones: { a: 1, b: 'x' } }));
    expect(found).toEqual(doc(data, { tombstones: { a: 1 } }));
    // Whoever compares the notes next sees at once that nothing changed.
    expect(found !== 'newer' && found?.data.blocks.a).toBe(data.blocks.a);
    expect(await read(written({ v: 4 }))).toBe('newer');
    const damaged = { ...data, blocks: { ...data.blocks, b: {} } };
    for (const wrong of [{ v: 0 }, { tombstones: null }, { data: damaged }, { data: {} }]) {
      expect(await read(written(wrong))).toBeNull();
    }
    expect(await read('{')).toBeNull();
  });

  it('writes the same members in the same order, whoever made the notes', async () => {
    const members = { savedAt: 5, device: 'x', tombstones: { b: 2 }, kept: {}, edits: {} };
    const text = writeDoc(members, await writeNotes(data));
    expect(text).toBe(
      JSON.stringify({
        v: 3,
        savedAt: 5,
        device: 'x',
        data,
        tombstones: { b: 2 },
        kept: {},
        edits: {},
      }),
    );
  });

  it('needs no other document for another order of collections', () => {
    const kept = { gemsWon: ['a', 'b'], schedules: [{ id: '1', title: 'x' }] };
    const reordered = { schedules: [{ title: 'x', id: '1' }], gemsWon: ['b', 'a'] };
    const [found, same] = [doc(data, { kept }), doc(data, { kept: reordered })];
    expect(sameSyncDoc(found, same)).toBe(true);
    expect(sameSyncDoc(found, { ...same, kept: { ...kept, gemsWon: ['a'] } })).toBe(false);
    expect(sameSyncDoc(found, { ...same, tombstones: { a: 1 } })).toBe(false);
  });
});
