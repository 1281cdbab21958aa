import * as fc from 'fast-check';
import { describe, expect, it } from 'vitest';
import { EMPTY_DATA } from '@/model/kinds';
import { lockedPageOf } from '@/model/pages/lockedPageOf';
import type { Block, NoteData, Segment } from '@/model/records';
import { backupText } from '@/testing/backupText';
import { aChecklist, aNote, aPage, aShare, frozen, noteData } from '@/testing/notes';
import { mergeBackup } from './mergeBackup';
import { BackupError, parseBackup } from './parseBackup';

const DAY = '2026-03-02';
const photo = { id: 'p', type: 'photo', file: 'a.jpg', width: 4, height: 3 } as const;
const shared = aShare();

const data = noteData(
  [
    aNote('toString', { title: 'One', segments: [aChecklist('list', ['Milk', '✓ Bread'])] }),
    aNote('b', { title: 'Two 😀', shared }),
    aNote('c', { pageId: 'page', segments: [photo] }),
    aNote('d', { saved: true, standalone: true }),
  ],
  [aPage('page', { title: 'Page' }), aPage('empty')],
);

const write = (content: NoteData, options = {}) =>
  backupText({ data: content, exportedAt: 0, ...options });
const restore = (current: NoteData, text: string) => mergeBackup(current, parseBackup(text));

describe('writing a backup', () => {
  const readPhoto = async (file: string) => (file === 'a.jpg' ? 'AAAA' : null);
  const settings = { theme: 'ruvo', themeMix: [] };

  it.each([true, false])('gives one JSON document, compact: %s', async (compact) => {
    const text = await write(data, { readPhoto, settings, compact });
    const file = JSON.parse(text);
    expect(text).toBe(JSON.stringify(file, null, compact ? 0 : 2));
    expect(file).toEqual({
      app: 'ruvo',
      format: 4,
      exportedAt: '1970-01-01T00:00:00.000Z',
      days: data.days,
      blocks: Object.values(data.blocks),
      pages: Object.values(data.pages),
      photos: { 'a.jpg': 'AAAA' },
      settings,
    });
    expect(Object.keys(file)).toEqual(
      'app format exportedAt days blocks pages photos settings'.split(' '),
    );
  });

  it('contains the photos of templates, also if their page was deleted', async () => {
    const blocks = [{ title: '', segments: [photo] }];
    const userPresets = [{ id: 'a', name: 'Stretching', blocks }];
    const text = await write(EMPTY_DATA, { readPhoto, settings: { userPresets } });
    expect(JSON.parse(text).photos).toEqual({ 'a.jpg': 'AAAA' });
  });

  it('leaves out empty parts', async () => {
    const text = await write(EMPTY_DATA, { readPhoto });
    expect(text).toBe(JSON.stringify(JSON.parse(text), null, 2));
    expect(JSON.parse(text)).toMatchObject({ format: 1, blocks: [] });
    expect(text).not.toMatch(/photos|pages|settings/);
  });

  it.each<[number, readonly Segment[], Partial<Block>]>([
    [1, [aChecklist('l', ['x'])], {}],
    [2, [{ id: 's', type: 'tally', items: [] }], {}],
    [3, [{ id: 's', type: 'divider' }], {}],
    [3, [], { movedTo: 'page' }],
    [4, [photo], {}],
  ])('uses format %i if that is enough for %j and %j', async (format, segments, fields) => {
    const text = await write(noteData([aNote('a', { segments, ...fields })]));
    expect(JSON.parse(text).format).toBe(format);
  });
});

describe('reading a backup', () => {
  const file = (members: object) =>
    JSON.stringify({ app: 'ruvo', format: 4, days: {}, blocks: [], ...members });
  const note = aNote('a');

  const NOT_A_BACKUP = 'This isn’t a Vellumary backup.';
  const damaged = (part: string) => `${part} in this backup is damaged, so nothing was imported.`;

  it.each([
    ['an incomplete file', '{"app":', 'This file isn’t valid JSON.'],
    ['another file', '[]', NOT_A_BACKUP],
    ['a text as its format', file({ format: '4' }), NOT_A_BACKUP],
    [
      'a later format',
      file({ format: 5 }),
      'This backup was made by a newer version of Vellumary.',
    ],
    ['no days', file({ days: null }), 'This backup is missing its notes.'],
    ['no list of pages', file({ pages: null }), damaged('A page')],
    ['the same page twice', file({ pages: [aPage('p'), aPage('p')] }), damaged('A page')],
    ['another type of photo', file({ photos: { 'a.png': '' } }), damaged('A photo')],
    ['a photo in another folder', file({ photos: { '../a.jpg': '' } }), damaged('A photo')],
    ['a folder as a photo', file({ photos: { 'a.jpg': { 'b.jpg': '' } } }), damaged('A photo')],
    [
      'a note with a forbidden id',
      file({ blocks: [note, { ...note, id: '__proto__' }] }),
      damaged('Note 2'),
    ],
    [
      'a note with an infinite time',
      file({ blocks: [note] }).replace('"createdAt":1', '"createdAt":1e999'),
      damaged('Note 1'),
    ],
    [
      'a day that doesn’t exist',
      file({ days: { '2026-02-30': [] } }),
      'This backup has an invalid date list, so nothing was imported.',
    ],
    [
      'deeply nested lists',
      file({}).replace('[]', `[{"x":${'['.repeat(100_000)}${']'.repeat(100_000)}}]`),
      NOT_A_BACKUP,
    ],
  ])('refuses %s', (_, text, message) => {
    expect(() => parseBackup(text)).toThrow(new BackupError(message));
  });

  it('keeps a page locked whose lock is damaged', () => {
    const backup = parseBackup(file({ pages: [{ ...aPage('diary'), locked: 'tru' }] }));
    expect(backup).toMatchObject({ pages: [{ locked: true }], repaired: 1 });
  });

  it('repairs small damage and counts it', () => {
    const list = aChecklist('list', ['a', 'b']);
    const twice = list.items.map((item) => ({ ...item, id: 'same' }));
    const { updatedAt: _, ...ofFirstVersion } = aNote('early');
    const blocks = [
      { ...note, shared: 7, titlePlaceholder: {} },
      { ...aNote('b'), segments: [{ ...list, items: twice }] },
      { ...aNote('c'), segments: [{ ...photo, width: 0, height: 300, asks: 'Ada' }] },
      { ...note, title: 'Other', pageId: 'p' },
      aNote('whole'),
      ofFirstVersion,
    ];
    const coverPhoto = { file: 'a.jpg', width: 0, height: 300 };
    const pages = [aPage('p', { blockIds: ['a', 'a'], coverPhoto }), aPage('whole')];
    const backup = parseBackup(file({ blocks, pages }));
    expect(backup.repaired).toBe(5);
    expect(backup.blocks[0]).toEqual(note);
    expect(backup.blocks[1]?.segments).toMatchObject([{ items: [{ id: 'same' }, { text: 'b' }] }]);
    expect(backup.blocks[2]?.segments).toEqual([{ ...photo, width: 1, height: 300 }]);
    const renamed = { ...note, title: 'Other', pageId: 'p', id: expect.any(String) };
    expect(backup.blocks[3]).toEqual(renamed);
    expect(backup.pages[0]).toMatchObject({ blockIds: ['a'], coverPhoto: { width: 1, height: 1 } });
  });

  it('either restores or rejects a damaged file, and never changes existing notes', async () => {
    const text = await write(data, { settings: {} });
    const place = fc.nat(text.length - 1);
    const flips = fc.array(fc.tuple(place, fc.nat(127)), { minLength: 1, maxLength: 3 });
    await fc.assert(
      fc.property(flips, place, fc.boolean(), (changes, end, isCut) => {
        const letters = [...text];
        for (const [at, code] of changes) letters[at] = String.fromCharCode(code);
        const damaged = letters.join('').slice(0, isCut ? end : undefined);
        try {
          const merged = restore(data, damaged).data;
          expect(merged.blocks).toMatchObject(data.blocks);
          expect(JSON.parse(JSON.stringify(merged))).toEqual(merged);
        } catch (error) {
          expect(error).toBeInstanceOf(BackupError);
        }
      }),
      { numRuns: 500 },
    );
  });
});

describe('merging a backup', () => {
  const none = { added: 0, unchanged: 0, conflictsKept: 0, skipped: 0, detached: 0 };
  const titles = (merged: NoteData) =>
    merged.days[DAY]?.map((id) => merged.blocks[id]?.title ?? 'missing');

  it('restores everything on an empty device, no longer shared', async () => {
    const { data: restored, counts } = restore(EMPTY_DATA, await write(data));
    const { shared: _, ...b } = data.blocks.b as Block;
    expect(restored).toEqual({ ...data, blocks: { ...data.blocks, b } });
    expect(counts).toEqual({ ...none, added: 5, detached: 1 });
  });

  it('changes nothing when everything is here', async () => {
    const { data: restored, counts } = restore(data, await write(data));
    expect(restored).toBe(data);
    expect(counts).toEqual({ ...none, unchanged: 4 });
  });

  it('keeps both versions of a note, once, however often the backup is restored', async () => {
    const text = await write(data);
    const edited = frozen({
      ...data,
      blocks: { ...data.blocks, toString: aNote('toString', { title: 'Edited' }) },
    });
    const first = restore(edited, text);
    expect(first.counts).toEqual({ ...none, conflictsKept: 1, unchanged: 3 });
    expect(titles(first.data)).toEqual(['Edited', 'Two 😀', 'One']);
    const second = restore(frozen(first.data), text);
    expect(second.data).toBe(first.data);
  });

  it('keeps both versions of a page, once', async () => {
    const text = await write(data);
    const c = aNote('c', { pageId: 'page', title: 'Edited' });
    const edited = frozen({ ...data, blocks: { ...data.blocks, c } });
    const first = restore(edited, text);
    expect(first.counts).toMatchObject({ conflictsKept: 1 });
    const copy = Object.values(first.data.pages).find(({ id }) => !Object.hasOwn(data.pages, id));
    const [note] = copy?.blockIds.map((id) => first.data.blocks[id]) ?? [];
    expect(note).toMatchObject({ pageId: copy?.id, segments: [{ file: 'a.jpg' }] });
    expect(restore(frozen(first.data), text).data).toBe(first.data);
  });

  it('keeps notes on pages that were locked after the backup', async () => {
    const before = noteData(
      [
        aNote('entry', { pageId: 'diary', title: 'Entry' }),
        aNote('plan', { pageId: 'trip', title: 'Plan' }),
        aNote('code', { title: 'Code' }),
        aNote('milk'),
      ],
      [aPage('diary', { title: 'Diary' }), aPage('trip'), aPage('recipes')],
    );
    const text = await write(before);
    const locked = { locked: true };
    const onlyLocked = frozen({
      ...before,
      pages: { ...before.pages, diary: aPage('diary', { ...before.pages.diary, ...locked }) },
    });
    expect(restore(onlyLocked, text).data).toBe(onlyLocked);

    const here = frozen(
      noteData(
        [
          aNote('entry', { pageId: 'diary', title: 'Edited' }),
          aNote('plan', { pageId: 'codes', title: 'Edited' }),
          aNote('code', { pageId: 'codes', title: 'Edited' }),
          aNote('milk'),
        ],
        [aPage('diary', locked), aPage('trip'), aPage('recipes'), aPage('codes', locked)],
      ),
    );
    const { data: restored, counts } = restore(here, text);
    expect(counts).toMatchObject({ added: 0, conflictsKept: 3 });
    const inTheOpen = Object.values(restored.blocks).filter(
      ({ id }) => lockedPageOf(restored, { blockId: id }) === null,
    );
    expect(inTheOpen.map(({ id }) => id)).toEqual(['milk']);
    expect(restored.days).toEqual(here.days);
    const codes = restored.pages.codes?.blockIds.map((id) => restored.blocks[id]?.title);
    expect(codes).toEqual(['Edited', 'Edited', 'Code', 'Plan']);
    expect(restore(frozen(restored), text).data).toBe(restored);
  });

  it('keeps the notes of a locked page behind its lock, also those that a damaged page doesn’t list', () => {
    const onSafe = { pageId: 'safe', title: 'Code' };
    const blocks = [
      aNote('a', onSafe),
      aNote('a', { ...onSafe, title: 'Other' }),
      aNote('b', onSafe),
    ];
    const pages = [aPage('safe', { locked: true, blockIds: ['a'] })];
    const text = JSON.stringify({
      app: 'vellumary',
      format: 2,
      days: { [DAY]: ['b'] },
      blocks,
      pages,
    });
    const { data } = restore(EMPTY_DATA, text);
    expect(data.days).toEqual({});
    expect(data.pages.safe?.blockIds).toHaveLength(3);
  });

  it('keeps one copy of a repeating note, in the edited version', async () => {
    const made = aNote('sch-s-1', { dayKey: DAY, scheduleId: 's', createdAt: 9, title: 'Water' });
    const [untouched, ticked] = [made, { ...made, updatedAt: 12, title: 'Watered' }].map((note) =>
      noteData([note]),
    ) as [NoteData, NoteData];
    const otherPhones = noteData([{ ...made, createdAt: 10 }]);
    for (const [here, backup, kept] of [
      [untouched, ticked, ['Watered']],
      [ticked, untouched, ['Watered']],
      [untouched, otherPhones, ['Water']],
    ] as const) {
      expect(titles(restore(here, await write(backup)).data)).toEqual(kept);
    }
  });

  it('gives every note of an inconsistent file one place', () => {
    const blocks = [
      aNote('listed'),
      aNote('forgotten'),
      aNote('kept', { saved: true }),
      aNote('both', { pageId: 'p' }),
      aNote('lost', { pageId: 'gone' }),
    ];
    const days = { [DAY]: ['listed', 'nothing', 'listed', 'both'] };
    const pages = [aPage('p', { blockIds: ['both', 'listed'] })];
    const text = JSON.stringify({ app: 'vellumary', format: 2.5, days, blocks, pages });
    const { data: restored, counts } = restore(EMPTY_DATA, text);
    expect(restored.days).toEqual({ [DAY]: ['listed', 'forgotten', 'lost'] });
    expect(restored.pages.p?.blockIds).toEqual(['both']);
    expect(restored.blocks.kept?.standalone).toBe(true);
    expect(restored.blocks.lost).toEqual(aNote('lost'));
    expect(counts).toEqual({ ...none, added: 5, skipped: 1 });
  });
});
