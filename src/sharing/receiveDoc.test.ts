import { describe, expect, it } from 'vitest';
import { savedBlocks } from '@/model/notes/noteLists';
import type { Block, NoteData, Page, ShareInfo } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { aChecklist, aNote, aPage, aPageDate, aShare, frozen, noteData } from '@/testing/notes';
import { endShare } from './applyDoc';
import { withRemoved } from './mergeDocs';
import { readShareDoc } from './readShareDoc';
import { receiveDoc } from './receiveDoc';
import { keepBases } from './shareBases';
import { docFor, docHash, type ShareDoc } from './shareDoc';
import { sharedList } from './sharedItems';
import { type Shareable, setShareInfo } from './shareInfo';
import { withSynced } from './syncedVersions';
import { takeApart } from './takeApart';

const mark = (fields: Partial<ShareInfo> = {}) =>
  ({ id: 's', mine: false, role: 'edit', with: [], version: 2, account: 'me', ...fields }) as const;

const HOUR = 60 * 60_000;
const NOTE = { kind: 'note', localId: 'n' } as const;
const PAGE = { kind: 'page', localId: 'p' } as const;

const docOf = (data: NoteData, item: Shareable) => docFor(data, item) as ShareDoc;

/** Notes that all members have at version 1. */
function shared(data: NoteData, item: Shareable, mine = false): SavedState {
  const info = mark({ mine, role: mine ? 'owner' : 'edit', version: 1 });
  const sent = docHash(docFor(data, item));
  const settings = DEFAULT_SETTINGS;
  return frozen({ data: setShareInfo(data, item, { ...info, sent }), settings });
}

/** Changes notes here, as the store does it. */
function change(state: SavedState, next: (data: NoteData) => NoteData): SavedState {
  const after = { ...state, data: next(state.data) };
  return { ...after, settings: { ...state.settings, shareBases: keepBases(state, after) } };
}

const withNote = (id: string, fields: Partial<Block>) => (data: NoteData) => ({
  ...data,
  blocks: { ...data.blocks, [id]: { ...(data.blocks[id] as Block), updatedAt: 5, ...fields } },
});
const textsOf = ({ data }: SavedState, id = 'n') =>
  data.blocks[id]?.segments.flatMap((one) =>
    'items' in one ? one.items.map((row) => 'text' in row && row.text) : [],
  );

describe('a shared note', () => {
  const list = (...texts: readonly string[]) => ({ segments: [aChecklist('l', texts)] });
  const start = noteData([aNote('n', list('Milk', 'Eggs'))]);
  const theirs = docOf(withNote('n', list('Milk', 'Figs'))(start), NOTE);

  it('merges the changes of all members, and is only sent again if the user has changed it', () => {
    const clean = receiveDoc(shared(start, NOTE), theirs, mark(), 9);
    expect(textsOf(clean)).toEqual(['Milk', 'Figs']);
    expect(clean.settings.shareBases).toEqual({});
    const ours = change(shared(start, NOTE), withNote('n', list('Oats', 'Eggs')));
    const both = receiveDoc(ours, theirs, mark(), 9);
    expect(textsOf(both)).toEqual(['Oats', 'Figs']);
    expect(both.settings.shareBases).toHaveProperty('s');
  });

  it('keeps all versions of a text when the common version is unknown', () => {
    const ours = change(shared(start, NOTE), withNote('n', list('Oats', 'Eggs')));
    const unknown = { ...ours, settings: DEFAULT_SETTINGS };
    const texts = textsOf(receiveDoc(unknown, theirs, mark(), 9));
    expect(texts?.toSorted()).toEqual(['Eggs', 'Figs', 'Milk', 'Oats']);
  });

  it('treats a sent document as known even if the response was lost', () => {
    const ours = change(shared(start, NOTE), withNote('n', list('Oats', 'Eggs')));
    const before = ours.settings.shareBases.s as ShareDoc;
    const sent = withRemoved(docOf(ours.data, NOTE), before, {}, 'me');
    const shareBases = { s: { ...before, underway: sent } };
    const underway = { ...ours, settings: { ...ours.settings, shareBases } };
    const later = change(underway, withNote('n', list('Rye', 'Eggs')));
    expect(textsOf(receiveDoc(later, sent, mark(), 9))).toEqual(['Rye', 'Eggs']);
    const others = change(shared(ours.data, NOTE), withNote('n', list('Oats', 'Figs')));
    // Others have ticked a whole list in the meantime.
    const next = Array.from({ length: 50 }).reduce<ShareDoc>(
      (doc) => withRemoved(docOf(others.data, NOTE), doc, {}, 'bo'),
      sent,
    );
    expect(textsOf(receiveDoc(later, next, mark({ version: 3 }), 9))).toEqual(['Rye', 'Figs']);
  });

  it('remembers for a day what the user’s other devices may still send', () => {
    const here = shared(start, NOTE);
    const doc = docOf(start, NOTE);
    const earlier = { ...docOf(withNote('n', list('Oats'))(start), NOTE), edits: ['oats'] };
    const base = { ...doc, version: 1, sent: docHash(doc), synced: [earlier] };
    const state = { ...here, settings: { ...here.settings, shareBases: { s: base } } };
    const basesAt = (now: number) => receiveDoc(state, theirs, mark(), now).settings.shareBases;
    expect(basesAt(HOUR)).toMatchObject({ s: { version: 2, synced: [{ edits: ['oats'] }] } });
    expect(basesAt(25 * HOUR)).toEqual({});
  });

  it('takes nothing back that another device of the user wrote before it had the server’s last version', () => {
    const doc = docOf(start, NOTE);
    const other = withNote('n', list('Milk', 'Eggs', 'Oats'))(shared(start, NOTE).data);
    const textsAfter = (version: number) => {
      const { data, settings } = shared(start, NOTE);
      const base = { ...doc, version, sent: docHash(doc) };
      const shareBases = withSynced({ s: base }, [other]);
      const synced = shareBases.s?.synced ?? [];
      const sent = { ...docOf(other, NOTE), edits: [synced[0]?.edits?.[0] ?? 'oats'] };
      const here = setShareInfo(data, NOTE, { ...mark({ version }), sent: base.sent });
      const state = { data: here, settings: { ...settings, shareBases } };
      return textsOf(receiveDoc(state, sent, mark({ version: 3 }), 9));
    };
    expect(textsAfter(1)).toEqual(['Milk', 'Eggs']);
    expect(textsAfter(2)).toEqual(['Milk', 'Eggs', 'Oats']);
  });

  it('keeps local changes when it arrives again, on a page or in another share', () => {
    const ours = change(shared(start, NOTE), withNote('n', list('Oats', 'Eggs')));
    const page = noteData([aNote('n', { pageId: 'p', ...list('Milk', 'Figs') })], [aPage('p')]);
    const onPage = receiveDoc(ours, docOf(page, PAGE), mark({ id: 'other' }), 9);
    expect([textsOf(onPage), textsOf(onPage, 'n-on-p')]).toEqual([
      ['Oats', 'Eggs'],
      ['Milk', 'Figs'],
    ]);
    expect(Object.keys(onPage.settings.shareBases)).toEqual(['s']);

    // A sync with the user's other device has merged the note with one that is in another share.
    const info = { ...mark({ id: 'other' }), sent: docHash(theirs) };
    const merged = withNote('n', list('Oats', 'Figs'));
    const moved = change(shared(ours.data, NOTE), (data) => setShareInfo(merged(data), NOTE, info));
    const later = docOf(withNote('n', list('Milk', 'Rye'))(start), NOTE);
    const next = receiveDoc(moved, later, mark({ id: 'other', version: 3 }), 9);
    expect(textsOf(next)).toEqual(expect.arrayContaining(['Oats', 'Rye']));
  });

  it('is added to a shared page even if the user has a note with its id on a day', () => {
    const page = noteData([aNote('n', { pageId: 'p', ...list('Milk', 'Figs') })], [aPage('p')]);
    const empty = noteData([aNote('n', list('Oats'))], [aPage('p')]);
    const own = receiveDoc(shared(empty, PAGE), docOf(page, PAGE), mark(), 9);
    expect(own.data.pages.p?.blockIds).toEqual(['n']);
    expect([textsOf(own), textsOf(own, 'n-own')]).toEqual([['Milk', 'Figs'], ['Oats']]);

    const info = { ...mark({ id: 'other', mine: true }), sent: docHash(docOf(empty, NOTE)) };
    const both = shared(setShareInfo(empty, NOTE, info), PAGE);
    const met = receiveDoc(both, docOf(page, PAGE), mark(), 9);
    expect(met.data.pages.p?.blockIds).toEqual(['n-on-p']);
    expect([textsOf(met), textsOf(met, 'n-on-p')]).toEqual([['Oats'], ['Milk', 'Figs']]);
    expect(Object.values(met.data.days)).toEqual([['n']]);
    expect(met.settings.shareBases).toEqual({});
  });

  it('is on no day while others share it, and on its own day afterwards', () => {
    const { data } = receiveDoc(
      { data: noteData([]), settings: DEFAULT_SETTINGS },
      theirs,
      mark(),
      9,
    );
    expect(data.days).toEqual({});
    const ended = endShare(data, NOTE);
    expect(ended.blocks.n).toMatchObject({ pinned: true });
    expect(ended.blocks.n).not.toHaveProperty('shared');
    expect(ended.days).toEqual({ '2026-03-02': ['n'] });
  });

  it('is merged with the copy from a backup or an earlier share', () => {
    const restored = { data: start, settings: DEFAULT_SETTINGS };
    // The user's own version isn't sent to the others.
    for (const mine of [false, true]) {
      const received = receiveDoc(restored, theirs, mark({ mine }), 9);
      expect(textsOf(received)).toEqual(['Milk', 'Figs']);
      expect(textsOf(received, 'n-own')).toEqual(['Milk', 'Eggs']);
      expect(received.settings.shareBases).toEqual({});
      expect(received.data.days['2026-03-02']).toContain('n-own');
    }
    const titled = { ...restored, data: withNote('n', { title: 'Mine', updatedAt: 0 })(start) };
    const named = receiveDoc(titled, docOf(start, NOTE), mark(), 9);
    expect(named.data.blocks['n-own']?.title).toBe('Mine');
    const same = receiveDoc(restored, docOf(start, NOTE), mark(), 9);
    expect(Object.keys(same.data.blocks)).toEqual(['n']);
  });
});

describe('a shared page', () => {
  const date = aPageDate('2026-03-05');
  const looks = { date, color: 'blue', shade: 'x', emoji: '🎉' } as const;
  const start = noteData(
    ['a', 'b', 'c'].map((id) => aNote(id, { pageId: 'p', title: id, titlePlaceholder: 'Name' })),
    [aPage('p', { title: 'Trip', ...looks, tags: ['mine'] })],
  );
  const page = docOf(start, PAGE) as Extract<ShareDoc, { kind: 'page' }>;

  it('loses its date and colour when a member removes them, and keeps personal settings', () => {
    const { titlePlaceholder: _, ...note } = page.blocks[0] as (typeof page.blocks)[0];
    const plain = aPage('p', { title: 'Trip' });
    const { data } = receiveDoc(
      shared(start, PAGE),
      { ...page, page: plain, blocks: [note, ...page.blocks.slice(1)] },
      mark(),
      9,
    );
    const { shared: info, ...left } = data.pages.p as Page;
    expect(info?.version).toBe(2);
    expect(left).toEqual({ ...plain, blockIds: ['a', 'b', 'c'], tags: ['mine'] });
    expect(data.blocks.a).not.toHaveProperty('titlePlaceholder');
  });

  it('keeps notes that other members remove from it, unless the user removed them on another device', () => {
    const without = { ...page, blocks: page.blocks.slice(0, 1), removedBy: { b: 'me', c: 'you' } };
    const { data, settings } = receiveDoc(shared(start, PAGE), without, mark(), 9);
    expect(data.pages.p?.blockIds).toEqual(['a']);
    expect(data.blocks.c).toMatchObject({ saved: true, standalone: true, fromPage: 'Trip' });
    expect(data.blocks).not.toHaveProperty('b');
    expect(settings.syncTombstones).toEqual({ b: 9 });
  });

  it('gets notes back that others restore, and keeps the user’s own version separately', () => {
    const fewer = { ...page, blocks: page.blocks.filter(({ id }) => id !== 'b') };
    const left = receiveDoc(shared(start, PAGE), fewer, mark(), 9);
    const back = receiveDoc(left, page, mark({ version: 3 }), 9);
    expect(back.data.blocks).toEqual({ ...back.data.blocks, b: start.blocks.b });
    expect(back.data.pages.p?.blockIds).toEqual(['a', 'b', 'c']);
    expect(back.settings.shareBases).toEqual({});
    const mine = change(left, withNote('b', { title: 'Mine' }));
    const both = receiveDoc(mine, page, mark({ version: 3 }), 9).data.blocks;
    expect([both.b?.title, both['b-own']?.title]).toEqual(['b', 'Mine']);
  });

  it('keeps removed notes on a locked page, and returns locked', () => {
    const lock = ({ pages, ...data }: NoteData): NoteData => ({
      ...data,
      pages: { p: { ...(pages.p as Page), locked: true } },
    });
    const here = change(shared(start, PAGE), lock);
    const fewer = { ...page, blocks: page.blocks.filter(({ id }) => id !== 'b') };
    const left = receiveDoc(here, fewer, mark(), 9);
    const aside = left.data.blocks.b?.pageId ?? '';
    expect(left.data.pages[aside]).toMatchObject({ locked: true, blockIds: ['b'] });
    expect(savedBlocks(left.data)).toEqual([]);
    const back = receiveDoc(left, page, mark({ version: 3 }), 9);
    expect(back.data.pages.p?.blockIds).toEqual(['a', 'b', 'c']);
    expect(back.data.pages).not.toHaveProperty(aside);
    expect(back.settings.syncTombstones).toEqual({ [aside]: 9 });
    expect(back.settings.shareBases).toEqual({});

    // The share has ended, the user has changed their copy, and then the page is shared with them again.
    const own = { ...here, data: withNote('a', { title: 'Mine' })(lock(start)) };
    const { pages } = receiveDoc(own, page, mark({ id: 'again' }), 9).data;
    expect(Object.values(pages).map(({ id, locked }) => [id, locked])).toEqual([
      ['p-own', true],
      ['p', true],
    ]);
  });

  it('doesn’t rename a note’s own share when its page makes room for a shared one', () => {
    const notes = [aNote('a', { pageId: 'p', title: 'Mine', shared: aShare({ id: 'alone' }) })];
    const own = noteData(notes, [aPage('p', { blockIds: ['a'] })]);
    const theirs = docOf(noteData([], [aPage('p', { title: 'Trip' })]), PAGE);
    const { data } = receiveDoc({ data: own, settings: DEFAULT_SETTINGS }, theirs, mark(), 9);
    expect(data.pages['p-own']?.blockIds).toEqual(['a-own']);
    expect(sharedList(data).map(({ localId }) => localId)).toEqual(['p']);
  });

  it('drops deleted notes, also when the common version is unknown', () => {
    const without = { ...page, blocks: page.blocks.slice(0, 2), removed: { c: HOUR } };
    const here = change(shared(start, PAGE), withNote('a', { title: 'A' }));
    const settings = { ...DEFAULT_SETTINGS, syncTombstones: { b: HOUR } };
    const { data } = here;
    const pages = { p: { ...(data.pages.p as Page), blockIds: ['a', 'c'] } };
    const { b: _, ...blocks } = data.blocks;
    const merged = receiveDoc({ data: { ...data, blocks, pages }, settings }, without, mark(), 9);
    expect(merged.data.pages.p?.blockIds).toEqual(['a']);
    // One clock may be ahead of the other, so a note stays that was deleted so soon after a change.
    const soon = { ...without, removed: { c: 60_000 } };
    const unsure = receiveDoc({ data: { ...data, blocks, pages }, settings }, soon, mark(), 9);
    expect(unsure.data.pages.p?.blockIds).toEqual(['a', 'c']);
  });

  it('keeps a copy of what the user wrote in a note and deleted elsewhere, without a common version', () => {
    const here = change(shared(start, PAGE), withNote('b', { title: 'More' }));
    const unknown = { ...here, settings: DEFAULT_SETTINGS };
    const blocks = page.blocks.filter(({ id }) => id !== 'b');
    const without = { ...page, blocks, removed: { b: HOUR }, removedBy: { b: 'me' } };
    const { data } = receiveDoc(unknown, without, mark(), 9);
    expect(data.pages.p?.blockIds).toEqual(['a', 'c']);
    expect(data.blocks.b).toMatchObject({ title: 'More', saved: true, standalone: true });
  });

  it('gets a note back that one member deleted and another edited', () => {
    const remove = (data: NoteData): NoteData => {
      const { b: _, ...blocks } = data.blocks;
      const pages = { p: { ...(data.pages.p as Page), blockIds: ['a', 'c'] } };
      return { ...data, blocks, pages };
    };
    const ours = change(shared(start, PAGE), remove);
    expect(receiveDoc(ours, page, mark(), 9).data.pages.p?.blockIds).toEqual(['a', 'c']);
    const written = docOf(withNote('b', { title: 'More' })(start), PAGE);
    expect(receiveDoc(ours, written, mark(), 9).data.pages.p?.blockIds).toEqual(['a', 'b', 'c']);
  });
});

it('reads only the shared fields of a document, and rejects invalid ones', () => {
  const block = { ...aNote('n', { pinned: true, title: 'Milk' }), shared: mark() };
  const doc = { format: 1, kind: 'note', block };
  const read = (value: unknown) => readShareDoc(value, { kind: 'note', localId: 'n' });
  expect(read(doc)).toEqual(docOf(noteData([aNote('n', { title: 'Milk' })]), NOTE));
  expect(read({ ...doc, format: 2 })).toBe('newer');
  for (const wrong of [
    { ...doc, format: 0 },
    { ...doc, kind: 'page' },
    { ...doc, block: { ...block, id: 'other' } },
    { ...doc, block: { ...block, segments: [{ id: 's', type: 'text', text: 7 }] } },
    { ...doc, block: { ...block, more: JSON.parse('['.repeat(5000) + ']'.repeat(5000)) } },
  ]) {
    expect(read(wrong)).toBeNull();
  }
});

it('takes a note off a shared page that another device of the user has shared by itself, and leaves a copy', () => {
  const start = noteData([aNote('n', { pageId: 'p', title: 'Keys' })], [aPage('p')]);
  const onPage = shared(start, PAGE).data;
  const both = setShareInfo(onPage, NOTE, { ...mark({ id: 'own', mine: true }), sent: '' });
  const apart = takeApart(both);
  expect(apart.days).toEqual({ '2026-03-02': ['n'] });
  expect(apart.blocks.n).not.toHaveProperty('pageId');
  expect(apart.blocks['n-on-p']).toMatchObject({ pageId: 'p', title: 'Keys' });
  expect(apart.blocks['n-on-p']).not.toHaveProperty('shared');
  // The other members notice nothing.
  expect(docFor(apart, PAGE)).toEqual(docFor(both, PAGE));
  expect(takeApart(apart)).toBe(apart);
  // An earlier version of the application has put it back.
  const back = { ...apart.pages.p, blockIds: ['n-on-p', 'n'] } as Page;
  const again = { ...apart, blocks: { ...apart.blocks, ...both.blocks }, pages: { p: back } };
  expect(takeApart(again).pages.p?.blockIds).toEqual(['n-on-p']);

  const { pages } = both;
  const locked = takeApart({ ...both, pages: { p: { ...(pages.p as Page), locked: true } } });
  expect(locked.days).toEqual({});
  expect(locked.pages[locked.blocks.n?.pageId ?? '']).toMatchObject({ locked: true });
});
