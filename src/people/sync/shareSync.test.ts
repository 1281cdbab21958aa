import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { focusKeys } from '@/model/notes/focusKeys';
import type { ListSegment, Page } from '@/model/records';
import { docFor, docHash } from '@/sharing/shareDoc';
import { setShareInfo } from '@/sharing/shareInfo';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { openSharing, type SharingDevice, type Trouble } from '@/testing/openSharing';
import type { Invite } from '../createShareState';
import { createShareNotes } from './createShareNotes';

const { openDevice } = await openSharing();

const START = noteData([aNote('n', { segments: [aChecklist('l', ['Milk', 'Bread'])] })]);
/** Usually takes less than a second, but the machine may be busy. */
const soon = (check: () => unknown) => vi.waitFor(check, { timeout: 20_000 });

let anna: SharingDevice;
let bo: SharingDevice;
let itemId: string;
const stops: (() => void)[] = [];

const NOTE = { kind: 'note', localId: 'n' } as const;

/** Anna shares a list with Bo, who joins. */
beforeEach(async () => {
  anna = await openDevice('anna@example.com');
  bo = await openDevice('bo@example.com');
  anna.platform.notes.setState({ data: START });
  const doc = docFor(START, NOTE);
  const row = { kind: 'note', local_id: 'n', title: '', doc };
  const added = anna.client.from('shared_items').insert(row).select('id,version').single();
  const item = (await added.throwOnError()).data as { id: string; version: number };
  itemId = item.id;
  const info = { ...item, mine: true, role: 'owner', with: [], sent: docHash(doc) } as const;
  anna.notes().changeNotes((data) => setShareInfo(data, NOTE, info));
  const member = { item_id: itemId, email: 'bo@example.com', role: 'edit' };
  await anna.client.from('shared_members').insert(member).throwOnError();
  await bo.client.rpc('accept_invite', { p_item: itemId, p_name: 'Bo' }).throwOnError();
  expect(await bo.pullAccepted(itemId)).toBe('n');
});
afterEach(async () => {
  for (const stop of stops.splice(0)) stop();
  await anna.client.from('shared_items').delete().eq('id', itemId);
});

const tick = ({ notes }: SharingDevice, itemId: string) =>
  notes().tickItems([{ blockId: 'n', itemId, done: true }]);
const rowsOn = ({ notes }: SharingDevice) =>
  (notes().data.blocks.n?.segments[0] as ListSegment | undefined)?.items.map(({ text, done }) =>
    done ? `✓ ${text}` : text,
  );
const add = ({ notes }: SharingDevice, text: string) =>
  notes().setSegments('n', ([list]) => {
    const id = text.slice(0, 9);
    const items = [...(list as ListSegment).items, { id, text, done: false }];
    return [{ ...list, items } as ListSegment];
  });

it('syncs a tick to the other members at once', async () => {
  stops.push(anna.startShareSync(), bo.startShareSync());
  await soon(() => expect(anna.notes().data.blocks.n?.shared?.with).toEqual(['Bo']));
  tick(bo, 'l0');
  await soon(() => expect(rowsOn(anna)).toEqual(['✓ Milk', 'Bread']));
  tick(anna, 'l1');
  await soon(() => expect(rowsOn(bo)).toEqual(['✓ Milk', '✓ Bread']));
  expect(anna.notes().settings.shareBases).toEqual({});
});

it('sends a tick again when the server didn’t answer', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
  Object.assign(bo.line, { trouble: 'full', requests: 0 });
  stops.push(bo.startShareSync(), () => void vi.useRealTimers());
  tick(bo, 'l0');
  await soon(() => expect(bo.line.requests).toBeGreaterThan(0));
  bo.line.trouble = null;
  await soon(async () => {
    vi.advanceTimersByTime(5000);
    await anna.refreshAll();
    expect(rowsOn(anna)).toEqual(['✓ Milk', 'Bread']);
  });
});

it('merges what members wrote offline without losing anything', async () => {
  anna.line.trouble = 'gone';
  for (const device of [anna, bo]) {
    add(device, device === anna ? 'Oats' : 'Figs');
    tick(device, device === anna ? 'l0' : 'l1');
    await device.refreshAll();
  }
  anna.line.trouble = null;
  for (const device of [anna, bo]) await device.refreshAll();
  expect(rowsOn(anna)?.toSorted()).toEqual(['Figs', 'Oats', '✓ Bread', '✓ Milk']);
  expect(rowsOn(bo)).toEqual(rowsOn(anna));
});

it('adds up simultaneous changes of a tally', async () => {
  const count = ({ notes }: SharingDevice, many: number) =>
    notes().setSegments('n', ([tally]) => {
      const [lap] = tally?.type === 'tally' ? tally.items : [];
      const items = [{ id: 'lap', text: 'Laps', count: (lap?.count ?? 0) + many }];
      return [{ id: 't', type: 'tally', items }];
    });
  count(anna, 3);
  for (const device of [anna, bo]) await device.refreshAll();
  for (const [ours, theirs, sum] of [
    [1, 1, 5],
    [4, 2, 11],
  ] as const) {
    count(anna, ours);
    await anna.refreshAll();
    count(bo, theirs);
    for (const device of [bo, anna, bo]) await device.refreshAll();
    for (const { notes } of [anna, bo]) {
      expect(notes().data.blocks.n?.segments).toMatchObject([{ items: [{ count: sum }] }]);
    }
  }
});

it('leaves the row that the user is writing in unchanged, and updates all others', async () => {
  anna.edit('n', focusKeys.item('l0'));
  add(anna, 'Oats');
  tick(bo, 'l1');
  for (const device of [bo, anna, bo]) await device.refreshAll();
  expect(rowsOn(anna)).toEqual(['Milk', '✓ Bread', 'Oats']);
  expect(rowsOn(bo)).toEqual(rowsOn(anna));
  tick(bo, 'l0');
  for (const device of [bo, anna]) await device.refreshAll();
  expect(rowsOn(anna)).toEqual(['Milk', '✓ Bread', 'Oats']);
  anna.edit(null);
  await anna.refreshAll();
  expect(rowsOn(anna)).toEqual(['✓ Milk', '✓ Bread', 'Oats']);
});

it.each<Trouble>(['gone', 'full', 'nonsense'])(
  'changes nothing while the server is %s',
  async (trouble) => {
    add(bo, 'Figs');
    const before = bo.notes().data;
    bo.line.trouble = trouble;
    await bo.refreshAll();
    expect(bo.notes().data).toBe(before);
    expect(bo.toasts).toEqual([]);
  },
);

it('says when a shared note is too large, and keeps syncing without it', async () => {
  add(bo, 'x'.repeat(4_100_000));
  await bo.refreshAll();
  expect(bo.toasts).toEqual([expect.stringMatching(/^A shared note has become too large/)]);
  await anna.refreshAll();
  expect(rowsOn(anna)).toEqual(['Milk', 'Bread']);
});

it('sends the other notes when the server fails at one', async () => {
  const other = { kind: 'note', localId: 'o' } as const;
  anna.notes().addBlock(aNote('o', { title: 'Tea' }));
  await anna.shareWith(other, ['bo@example.com'], 'edit');
  await bo.loadInvites();
  for (const invite of bo.share().invites) await bo.acceptInvite(invite);
  const ask = anna.client.rpc.bind(anna.client);
  const error = { code: '57014', message: 'canceling statement due to statement timeout' };
  vi.spyOn(anna.client, 'rpc').mockImplementation((name, sent) =>
    Object(sent).p_id === itemId
      ? (Promise.resolve({ data: null, error, status: 500 }) as never)
      : ask(name, sent),
  );
  tick(anna, 'l0');
  anna.notes().setTitle('o', 'Green tea');
  await anna.refreshAll();
  await bo.refreshAll();
  expect(bo.notes().data.blocks.o?.title).toBe('Green tea');
  expect(rowsOn(bo)).toEqual(['Milk', 'Bread']);
  await anna.stopSharing(other);
});

it('removes characters that the server doesn’t accept', async () => {
  const list = aChecklist('l', ['Null\0 and half \ud83d of one']);
  anna.notes().setSegments('n', () => [list]);
  await anna.refreshAll();
  await bo.refreshAll();
  expect(rowsOn(bo)).toEqual(['Null and half  of one']);
});

it('restores a document that a member has overwritten with invalid data, merged from all devices', async () => {
  const overwrite = (p_base: number) =>
    bo.client.rpc('save_doc', { p_id: itemId, p_doc: { ha: 'ha' }, p_title: '', p_base });
  add(anna, 'Oats');
  await anna.refreshAll();
  // Bo's device doesn't know of the oats yet.
  expect((await overwrite(2)).data).toBe(3);
  for (const device of [bo, anna, bo]) await device.refreshAll();
  expect(rowsOn(anna)?.toSorted()).toEqual(['Bread', 'Milk', 'Oats']);
  expect(rowsOn(bo)).toEqual(rowsOn(anna));
  tick(bo, 'l0');
  for (const device of [bo, anna]) await device.refreshAll();
  expect(rowsOn(anna)).toContain('✓ Milk');
});

it('stops adding notes from a page that a member fills with new ones again and again', async () => {
  const docOf = (round: number) => {
    const ids = Array.from({ length: 4500 }, (_, index) => `r${round}n${index}`);
    const blocks = ids.map((id) => aNote(id, { pageId: 'p', title: 'x' }));
    return { format: 1, kind: 'page', page: aPage('p', { blockIds: ids }), blocks, removed: {} };
  };
  const items = () => bo.client.from('shared_items');
  const inserted = items().insert({ kind: 'page', local_id: 'p', doc: docOf(0) });
  const { id } = (await inserted.select('id').single().throwOnError()).data as { id: string };
  const member = { item_id: id, email: 'anna@example.com', role: 'edit' };
  await bo.client.from('shared_members').insert(member).throwOnError();
  await anna.client.rpc('accept_invite', { p_item: id, p_name: 'Anna' }).throwOnError();
  await anna.pullAccepted(id);
  const save = async (change: (doc: ReturnType<typeof docOf>) => object) => {
    const { data } = await items().select('version,doc').eq('id', id).single();
    const sent = { p_id: id, p_doc: change(data?.doc), p_title: '', p_base: data?.version };
    await bo.client.rpc('save_doc', sent).throwOnError();
    await anna.refreshAll();
  };
  for (let round = 1; round < 5; round += 1) await save(() => docOf(round));
  expect(Object.keys(anna.notes().data.blocks).length).toBeLessThan(20_100);
  expect(anna.toasts).toEqual([expect.stringMatching(/too long to show/)]);

  // Her device has put the last version that it took back, so that other changes still arrive.
  await save(({ page, ...doc }) => ({ ...doc, page: { ...page, title: 'Trip' } }));
  expect(anna.notes().data.pages.p?.title).toBe('Trip');
  await items().delete().eq('id', id);
});

it('keeps a copy of a note that is no longer shared, also if it was the only one', async () => {
  await anna.client.from('shared_members').delete().eq('item_id', itemId);
  await bo.refreshAll();
  expect(bo.notes().data.blocks.n).not.toHaveProperty('shared');
  expect(bo.notes().data.days).toEqual({ '2026-03-02': ['n'] });
  expect(bo.toasts).toEqual(['A note is no longer shared. Your copy stays.']);
});

it('sends no changes once the user may only read a note, and says so', async () => {
  add(bo, 'Figs');
  const members = anna.client.from('shared_members');
  await members.update({ role: 'view' }).eq('item_id', itemId);
  await bo.refreshAll();
  await anna.refreshAll();
  expect(bo.toasts).toEqual([expect.stringMatching(/^You can now only view a shared note/)]);
  expect(rowsOn(bo)).toContain('Figs');
  expect(rowsOn(anna)).toEqual(['Milk', 'Bread']);
});

it('lets the user finish writing when they may only read a note from now on', async () => {
  stops.push(bo.startShareSync());
  bo.edit('n', focusKeys.item('l0'));
  await anna.client.from('shared_members').update({ role: 'view' }).eq('item_id', itemId);
  add(bo, 'Figs');
  await bo.refreshAll();
  add(bo, 'Oats');
  expect(rowsOn(bo)).toEqual(['Milk', 'Bread', 'Figs', 'Oats']);
  bo.edit(null);
  await soon(() => expect(bo.toasts).toEqual([expect.stringMatching(/only view/)]));
  add(bo, 'Late');
  expect(rowsOn(bo)).toEqual(['Milk', 'Bread', 'Figs', 'Oats']);
});

it('keeps a note in its place while the user writes in it, even if they were removed from it', async () => {
  stops.push(bo.startShareSync());
  bo.edit('n', focusKeys.item('l0'));
  await anna.client.from('shared_members').delete().eq('item_id', itemId).throwOnError();
  add(bo, 'Figs');
  await bo.refreshAll();
  add(bo, 'Oats');
  await bo.refreshAll();
  expect([bo.notes().data.days, bo.toasts]).toEqual([{}, []]);
  bo.edit(null);
  await soon(() => expect(bo.toasts).toEqual([expect.stringMatching(/no longer shared/)]));
  expect(bo.notes().data.days).toEqual({ '2026-03-02': ['n'] });
  expect(rowsOn(bo)).toEqual(['Milk', 'Bread', 'Figs', 'Oats']);
});

it.each([
  ['is no longer shared', () => anna.client.from('shared_members').delete()],
  ['can now only be read', () => anna.client.from('shared_members').update({ role: 'view' })],
])('finds out when saving that a note %s, without a notification', async (_, change) => {
  stops.push(bo.startShareSync());
  tick(anna, 'l0');
  await anna.refreshAll();
  await soon(() => expect(rowsOn(bo)).toContain('✓ Milk'));
  await bo.client.realtime.disconnect();
  await change().eq('item_id', itemId).throwOnError();
  add(bo, 'Figs');
  await soon(() =>
    expect(bo.toasts).toEqual([expect.stringMatching(/no longer shared|only view/)]),
  );
  expect(rowsOn(bo)).toContain('Figs');
});

it('doesn’t show a shared note to somebody who was removed from it and has their copy on a shared page', async () => {
  await anna.removeMember(NOTE, 'bo@example.com');
  await bo.refreshAll();
  const page = { kind: 'page', localId: bo.notes().createPage('Trip') } as const;
  expect(bo.notes().moveNoteToPage('n', { pageId: page.localId })).not.toBeNull();
  await bo.shareWith(page, ['anna@example.com'], 'edit');
  await anna.loadInvites();
  await anna.acceptInvite(anna.share().invites[0] as Invite);
  add(anna, 'Ring');
  const [onPage = ''] = anna.notes().data.pages[page.localId]?.blockIds ?? [];
  anna.notes().setTitle(onPage, 'For the trip');
  for (const device of [anna, bo]) await device.refreshAll();
  expect(rowsOn(anna)).toEqual(['Milk', 'Bread', 'Ring']);
  expect(anna.notes().data.days).toEqual({ '2026-03-02': ['n'] });
  expect(rowsOn(bo)).toEqual(['Milk', 'Bread']);
  expect(bo.notes().data.blocks.n?.title).toBe('For the trip');
  await bo.stopSharing(page);
});

it('shares a note once, even if it is edited and fetched before the server’s response arrives', async () => {
  const list = { kind: 'note', localId: 'o' } as const;
  anna.notes().addBlock(aNote('o', { segments: [aChecklist('m', ['Tea'])] }));
  const { fetch } = globalThis;
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    const answer = await fetch(address, options);
    if (options?.method !== 'POST' || !String(address).includes('shared_items')) return answer;
    anna.notes().setSegments('o', () => [aChecklist('m', ['Tea', 'Rice'])]);
    await anna.refreshAll();
    return answer;
  });
  await anna.shareWith(list, ['bo@example.com'], 'edit');
  vi.restoreAllMocks();
  await anna.refreshAll();
  expect(Object.keys(anna.notes().data.blocks)).toEqual(['n', 'o']);
  const { data } = await anna.client
    .from('shared_items')
    .select('doc')
    .eq('local_id', 'o')
    .single();
  expect(JSON.stringify(data)).toContain('Rice');
  await anna.stopSharing(list);
});

it('shares one note once, after a lost response and from two devices', async () => {
  const list = { kind: 'note', localId: 'o' } as const;
  const tablet = await openDevice('anna@example.com');
  for (const { notes } of [anna, tablet]) notes().addBlock(aNote('o', { title: 'Tea' }));
  const { fetch } = globalThis;
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, options) => {
    const answer = await fetch(address, options);
    if (options?.method !== 'POST' || !String(address).includes('shared_items')) return answer;
    throw new TypeError('fetch failed');
  });
  await expect(anna.shareWith(list, ['bo@example.com'], 'edit')).rejects.toThrow(/reach/);
  vi.restoreAllMocks();
  anna.notes().setTitle('o', 'Green tea');
  await anna.refreshAll();
  expect(Object.keys(anna.notes().data.blocks)).toEqual(['n', 'o']);

  await expect(tablet.shareWith(list, ['cy@example.com'], 'edit')).rejects.toThrow(/in a minute/);
  tablet.notes().setTitle('o', 'Green tea');
  await tablet.shareWith(list, ['cy@example.com'], 'edit');
  const found = await anna.client.from('shared_items').select('doc').eq('local_id', 'o');
  expect(found.data).toMatchObject([{ doc: { block: { title: 'Green tea' } } }]);
  await anna.stopSharing(list);
});

it('doesn’t restore on a shared page what the user’s other device hasn’t synced yet', async () => {
  const phone = await openDevice('eve@example.com');
  const tablet = await openDevice('eve@example.com');
  const gift = aNote('gift', { pageId: 'home', segments: [aChecklist('g', ['Soap', 'Watch'])] });
  const start = noteData([aNote('codes'), gift], [aPage('home', { blockIds: ['gift'] })]);
  for (const { platform } of [phone, tablet]) platform.notes.setState({ data: start });
  tablet.notes().updateSettings({ syncProvider: 'google' });
  const home = { kind: 'page', localId: 'home' } as const;
  /** Both devices ask the sharing server before they sync. */
  const meet = async () => {
    for (const device of [phone, tablet]) await device.refreshAll();
  };
  const sync = () => tablet.notes().changeNotes(() => phone.notes().data);

  phone.notes().setSegments('gift', () => [aChecklist('g', ['Soap'])]);
  await phone.shareWith(home, ['bo@example.com'], 'edit');
  const syncs = vi.spyOn(tablet.platform, 'syncDevices');
  await meet();
  expect(syncs).toHaveBeenCalled();
  expect(tablet.notes().data).toEqual(start);
  sync();
  phone.notes().moveNoteToPage('codes', { pageId: 'home' });
  const before = tablet.notes().data;
  await meet();
  expect(tablet.notes().data).toBe(before);
  sync();
  await meet();
  expect(tablet.notes().data).toEqual(phone.notes().data);
  expect(JSON.stringify(phone.notes().data)).not.toContain('Watch');

  // Notes that were only removed on the tablet don't return either.
  const { blocks, days } = phone.notes().data;
  const fewer = {
    days,
    blocks: { ...blocks, gift: aNote('gift', { pageId: 'home' }) },
    pages: { home: aPage('home', { blockIds: ['gift', 'codes'] }) },
  };
  tablet.platform.notes.setState({ data: fewer });
  await tablet.refreshAll();
  expect(tablet.notes().data).toBe(fewer);

  // Without a sync, the notes of the tablet stay, and aren't sent. While the user writes there, it can't sync.
  tablet.notes().changeNotes(() => start);
  const unsynced = tablet.notes().data;
  const begin = Date.now();
  for (let tries = 0; tries < 16; tries += 1) {
    vi.spyOn(Date, 'now').mockReturnValue(begin + tries * 15_000);
    tablet.edit(tries < 8 ? 'gift' : null);
    await meet();
    if (tries < 12) expect(tablet.notes().data).toBe(unsynced);
  }
  vi.restoreAllMocks();
  expect(tablet.notes().data.pages.home?.blockIds).toEqual(['gift', 'codes']);
  expect(tablet.notes().data.blocks['gift-own']?.segments).toEqual(gift.segments);
  expect(JSON.stringify(phone.notes().data)).not.toContain('Watch');
  await phone.stopSharing(home);
});

it('asks again for a page that waits for the user’s other devices, but not while the user is writing', async () => {
  const tablet = await openDevice();
  tablet.notes().updateSettings({ syncProvider: 'google' });
  const events = { onWaiting: vi.fn(), onLater: vi.fn() };
  const { receive } = createShareNotes(tablet.platform, events);
  const trip = { kind: 'page', localId: 'trip' } as const;
  const doc = docFor(noteData([], [aPage('trip')]), trip);
  const info = { id: 'share', mine: true, role: 'owner', with: [], version: 1 } as const;
  const calls = () => [events.onWaiting, events.onLater].map(({ mock }) => mock.calls.length);
  tablet.edit('n');
  expect([receive(trip, doc, info), calls()]).toEqual(['later', [1, 0]]);
  tablet.edit(null);
  expect([receive(trip, doc, info), calls()]).toEqual(['later', [1, 1]]);
});

it('deletes a note from a shared page on the user’s other device, even after later changes', async () => {
  const phone = await openDevice('eve@example.com');
  const tablet = await openDevice('eve@example.com');
  const notes = ['soap', 'rice'].map((id) => aNote(id, { pageId: 'home', title: id }));
  phone.platform.notes.setState({
    data: noteData(notes, [aPage('home', { blockIds: ['soap', 'rice'] })]),
  });
  const home = { kind: 'page', localId: 'home' } as const;
  await phone.shareWith(home, ['bo@example.com'], 'edit');
  await tablet.refreshAll();
  phone.notes().deleteBlock('soap');
  await phone.refreshAll();
  for (const title of ['Rice', 'Brown rice']) {
    phone.notes().setTitle('rice', title);
    await phone.refreshAll();
  }
  await tablet.refreshAll();
  expect(Object.keys(tablet.notes().data.blocks)).toEqual(['rice']);
  await phone.stopSharing(home);
});

it('tells a user with shared notes when the server has ended the sign-in, but not when they sign out', async () => {
  stops.push(anna.startShareSync(), bo.startShareSync());
  await soon(() => expect(anna.notes().data.blocks.n?.shared?.with).toEqual(['Bo']));
  await anna.signOut();
  const ended = [expect.stringMatching(/sign-in .* has ended/)];
  await bo.client.auth.signOut({ scope: 'local' });
  await soon(() => expect(bo.toasts).toEqual(ended));
  expect([anna.toasts, anna.share().user, bo.share().user]).toEqual([[], null, null]);
  await anna.signIn('anna@example.com');

  // The same before the sync starts.
  await bo.signIn('bo@example.com');
  stops.pop()?.();
  await bo.client.auth.signOut({ scope: 'local' });
  expect(bo.share().user).not.toBe(null);
  stops.push(bo.startShareSync());
  await soon(() => expect(bo.toasts).toEqual([...ended, ...ended]));
});

it('says why a deleted note is back on a shared page', async () => {
  const notes = ['guests', 'cake'].map((id) => aNote(id, { pageId: 'wedding', title: id }));
  const page = aPage('wedding', { blockIds: ['guests', 'cake'] });
  anna.notes().changeNotes(() => noteData(notes, [page]));
  const wedding = { kind: 'page', localId: 'wedding' } as const;
  await anna.shareWith(wedding, ['bo@example.com'], 'edit');
  await bo.loadInvites();
  await bo.acceptInvite(bo.share().invites[0] as Invite);
  for (const id of ['guests', 'cake']) bo.notes().deleteBlock(id);
  anna.notes().setTitle('guests', 'All guests');
  for (const device of [bo, anna, bo]) await device.refreshAll();
  expect(bo.notes().data.pages.wedding?.blockIds).toEqual(['guests']);
  expect(bo.toasts).toEqual([expect.stringMatching(/^A note you deleted is back/)]);
  expect(anna.toasts).toEqual([]);
  await anna.stopSharing(wedding);
});

it('doesn’t say that a deleted note is back when the user undoes that on another device', async () => {
  const phone = await openDevice('eve@example.com');
  const tablet = await openDevice('eve@example.com');
  const notes = ['soap', 'rice'].map((id) => aNote(id, { pageId: 'home', title: id }));
  const start = noteData(notes, [aPage('home', { blockIds: ['soap', 'rice'] })]);
  phone.platform.notes.setState({ data: start });
  const home = { kind: 'page', localId: 'home' } as const;
  await phone.shareWith(home, ['bo@example.com'], 'edit');
  await tablet.refreshAll();
  const deleted = phone.notes().deleteBlock('soap');
  for (const device of [phone, tablet]) await device.refreshAll();
  expect(Object.keys(tablet.notes().data.blocks)).toEqual(['rice']);
  if (deleted) phone.notes().restoreBlock(deleted);
  for (const device of [phone, tablet]) await device.refreshAll();
  expect(tablet.notes().data.pages.home?.blockIds).toEqual(['soap', 'rice']);
  expect(tablet.toasts).toEqual([]);
  await phone.stopSharing(home);
});

it('removes neither the note nor the title that the user is writing in on a shared page', async () => {
  const page = anna.notes().createPage('Trip');
  anna.notes().changeNotes((data) => ({
    ...data,
    pages: { [page]: { ...(data.pages[page] as Page), blockIds: ['m'] } },
    blocks: {
      ...data.blocks,
      m: aNote('m', { pageId: page, segments: [aChecklist('p', ['Tent'])] }),
    },
  }));
  await anna.shareWith({ kind: 'page', localId: page }, ['bo@example.com'], 'edit');
  await bo.loadInvites();
  await bo.acceptInvite(bo.share().invites[0] as Invite);

  anna.edit('m', focusKeys.item('p0'));
  bo.notes().deleteBlock('m');
  for (const device of [bo, anna]) await device.refreshAll();
  expect(anna.notes().data.pages[page]?.blockIds).toEqual(['m']);
  anna.notes().setSegments('m', () => [aChecklist('p', ['Tent and pegs'])]);
  await anna.refreshAll();
  anna.edit(null);
  for (const device of [anna, bo]) await device.refreshAll();
  for (const { notes } of [anna, bo]) {
    expect(notes().data.pages[page]?.blockIds).toEqual(['m']);
    expect(notes().data.blocks.m?.segments).toEqual([aChecklist('p', ['Tent and pegs'])]);
  }

  anna.edit(null, focusKeys.pageTitle(page));
  bo.notes().updatePage(page, { title: 'To the lake' });
  for (const device of [bo, anna]) await device.refreshAll();
  expect(anna.notes().data.pages[page]?.title).toBe('Trip');
  anna.edit(null);
  await anna.refreshAll();
  expect(anna.notes().data.pages[page]?.title).toBe('To the lake');
});

it('deletes a note for the other members once the deletion can’t be undone', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'], shouldAdvanceTime: true });
  stops.push(anna.startShareSync(), bo.startShareSync(), () => void vi.useRealTimers());
  await soon(() => expect(anna.notes().data.blocks.n?.shared?.with).toEqual(['Bo']));
  anna.notes().deleteBlock('n');
  await soon(() => {
    vi.advanceTimersByTime(1000);
    expect(bo.notes().data.blocks.n).not.toHaveProperty('shared');
  });
});

it('keeps sharing a deleted note that Undo restores, however long that is offered', async () => {
  const deleted = anna.notes().deleteBlock('n');
  anna.offerUndo(true);
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000);
  await anna.refreshAll();
  vi.restoreAllMocks();
  if (deleted) anna.notes().restoreBlock(deleted);
  anna.offerUndo(false);
  tick(anna, 'l0');
  for (const device of [anna, bo]) await device.refreshAll();
  expect(rowsOn(bo)).toEqual(['✓ Milk', 'Bread']);
});

it.each([
  ['once that can’t be undone', 16_000],
  ['also after the clock was set back', -48 * 60 * 60_000],
])(
  'leaves the share of a deleted note %s, and gets the note back with a new invite',
  async (_, passed) => {
    bo.notes().deleteBlock('n');
    const isMember = async () =>
      (await bo.client.from('shared_members').select('role').eq('item_id', itemId)).data?.length;
    await bo.refreshAll();
    expect(await isMember()).toBe(1);
    const clock = vi.spyOn(Date, 'now');
    // Another device's clock may be a minute ahead.
    clock.mockReturnValue(Date.now() - 60_000);
    await bo.refreshAll();
    expect(await isMember()).toBe(1);
    clock.mockRestore();
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + passed);
    await bo.refreshAll();
    vi.restoreAllMocks();
    expect(await isMember()).toBe(0);

    const member = { item_id: itemId, email: 'bo@example.com', role: 'edit' };
    await anna.client.from('shared_members').insert(member).throwOnError();
    await bo.client.rpc('accept_invite', { p_item: itemId, p_name: 'Bo' });
    expect(await bo.pullAccepted(itemId)).toBe('n');
    expect(rowsOn(bo)).toEqual(['Milk', 'Bread']);
  },
);
