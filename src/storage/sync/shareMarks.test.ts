import * as fc from 'fast-check';
import { afterEach, expect, it, vi } from 'vitest';
import { applyPatch } from '@/model/applyPatch';
import { own } from '@/model/own';
import type { Block, ListItem, ListSegment, ShareInfo } from '@/model/records';
import { endShare } from '@/sharing/applyDoc';
import { withRemoved } from '@/sharing/mergeDocs';
import { receiveDoc } from '@/sharing/receiveDoc';
import { basesIn, knownShare, type ShareBase, withBase } from '@/sharing/shareBases';
import { docFor, docHash, type ShareDoc } from '@/sharing/shareDoc';
import { setShareInfo, shareInfoOf } from '@/sharing/shareInfo';
import { withSynced } from '@/sharing/syncedVersions';
import { takeApart } from '@/sharing/takeApart';
import { createNotes } from '@/state/useNotes';
import { aChecklist, aNote, aPage, aShare, frozen, noteData } from '@/testing/notes';
import type { Memory } from './baseFile';
import { mergeNews } from './mergeNews';
import { knowsSame, type SyncDoc } from './syncDoc';

// Ann and Bo share a page. Each of them has a phone and a tablet, which sync.

const PAGE = { kind: 'page', localId: 'p' } as const;
const aNoteOf = (id: string, words: readonly string[]) =>
  aNote(id, { pageId: 'p', segments: [aChecklist(`${id}l`, words)] });
const START = noteData(
  [aNoteOf('n', ['w1', 'w2', 'w3']), aNoteOf('m', ['w4']), aNote('d')],
  [aPage('p')],
);

type Device = {
  readonly name: string;
  readonly account: string;
  readonly notes: ReturnType<typeof createNotes>['getState'];
  readonly set: ReturnType<typeof createNotes>['setState'];
  memory: Memory | null;
};
type Server = { version: number; doc: ShareDoc };
type Cloud = Map<string, { readonly version: string; readonly doc: SyncDoc }>;

const infoOf = ({ notes }: Device) => shareInfoOf(notes().data, PAGE) as ShareInfo;
const setBase = ({ notes }: Device, base: ShareBase | null) =>
  notes().updateSettings({ shareBases: withBase(basesIn(notes().settings), 's', base) });

function start(name: string, account: string): Device {
  const { getState, setState } = createNotes();
  const sent = docHash(docFor(START, PAGE));
  const info = { id: 's', mine: false, role: 'edit', with: [], version: 1, sent, account } as const;
  setState({ data: setShareInfo(START, PAGE, info), hydrated: true });
  return { name, account, notes: getState, set: setState, memory: null };
}

/** Receives new versions, and sends changes. */
function meet(device: Device, server: Server): void {
  const { notes, account } = device;
  if (server.version > infoOf(device).version) {
    const mark = { ...infoOf(device), version: server.version };
    const { data, settings } = receiveDoc(notes(), server.doc, mark, Date.now());
    notes().changeNotes(() => data);
    notes().updateSettings({ syncTombstones: settings.syncTombstones });
    setBase(device, own(basesIn(settings), 's') ?? null);
  }
  const known = knownShare(notes(), PAGE, infoOf(device));
  if (!known?.isChanged) return;
  const doc = withRemoved(known.doc, known.base, notes().settings.syncTombstones, account);
  Object.assign(server, { version: server.version + 1, doc: frozen(doc) });
  const sent = { version: server.version, sent: docHash(doc), edits: doc.edits ?? [] };
  notes().changeNotes((data) => setShareInfo(data, PAGE, { ...infoOf(device), ...sent }));
  setBase(device, null);
}

function sync(device: Device, cloud: Cloud): void {
  const { name, memory: last, notes, set } = device;
  const others = [...cloud.values()].filter(({ doc }) => doc.device !== name);
  const docs = others
    .filter(({ version }) => !last?.versions.includes(version))
    .map((file) => ({ ...file, name: file.doc.device }));
  const versions = others.map(({ version }) => version);
  const news = { last, docs, versions, cloudTime: Date.now() };
  const merged = mergeNews(notes(), news, Date.now());
  const { data, kept, tombstones, at } = merged;
  const settings = { ...kept, syncTombstones: tombstones, syncMergedAt: at };
  set({ data, settings: applyPatch(notes().settings, settings) });
  const synced = [...docs.map(({ doc }) => doc.data), data];
  notes().updateSettings({ shareBases: withSynced(basesIn(notes().settings), synced) });
  device.memory = { ...merged, toldAt: at };
  if ([...cloud.values()].some(({ doc }) => knowsSame(doc, merged))) return;
  const doc = { ...merged, v: 3, savedAt: at, device: name };
  cloud.set(name, { version: `${name} ${at}`, doc });
}

const notesOn = ({ notes }: Device): readonly Block[] => {
  const { blocks, pages } = notes().data;
  return (pages.p?.blockIds ?? []).flatMap((id) => own(blocks, id) ?? []);
};
const wordsIn = (notes: readonly Block[]): readonly string[] =>
  notes.flatMap(({ segments }) => (segments[0] as ListSegment).items.map(({ text }) => text));

const step = fc.record({
  by: fc.nat(3),
  does: fc.constantFrom(
    ...(['adds', 'adds', 'removes', 'rewords', 'ticks', 'writes', 'deletes'] as const),
    ...(['meets', 'meets', 'syncs', 'syncs'] as const),
  ),
  at: fc.nat(7),
  row: fc.nat(7),
});

afterEach(() => vi.useRealTimers());

it('ends with the same shared notes on all devices, without endless syncing', {
  timeout: 600_000,
}, async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: 1e12 });
  const check = fc.property(fc.array(step, { maxLength: 25 }), fc.boolean(), (steps, isOneIn) => {
    const devices = [
      start('phone', 'ann'),
      start('tablet', 'ann'),
      start('bo’s phone', 'bo'),
      start('bo’s tablet', 'bo'),
    ];
    const server: Server = { version: 1, doc: docFor(START, PAGE) as ShareDoc };
    const clouds: Readonly<Record<string, Cloud>> = { ann: new Map(), bo: new Map() };
    const share = (device: Device) => {
      // A user may have signed in on one device only.
      if (!isOneIn || device !== devices[1]) meet(device, server);
    };
    const syncOne = (device: Device) => sync(device, clouds[device.account] as Cloud);
    /** Every word, in which note and row it was written, and by whom. */
    const written = new Map(
      notesOn(devices[0] as Device).flatMap((note) =>
        (note.segments[0] as ListSegment).items.map((row) => [
          row.text,
          { note: note.id, row: row.id, by: 'ann' },
        ]),
      ),
    );
    const [gone, deleted, ticked] = [new Set<string>(), new Set<string>(), new Set<string>()];
    for (const device of devices) syncOne(device);
    for (const [index, { by, does, at, row }] of steps.entries()) {
      vi.advanceTimersByTime(1000);
      const device = devices[by] as Device;
      const all = notesOn(device);
      const note = all[at % all.length];
      if (!note) continue;
      const { id, items } = note.segments[0] as ListSegment;
      const chosen = items[row % items.length];
      const word = `w${index + 5}`;
      const write = (next: readonly ListItem[]) =>
        device.notes().setSegment(note.id, id, (list) => ({ ...list, items: next }) as ListSegment);
      if (does === 'adds') {
        written.set(word, { note: note.id, row: word, by: device.account });
        write([...items, { id: word, text: word, done: false }]);
      }
      if (does === 'removes' && chosen) {
        gone.add(chosen.text);
        write(items.filter((one) => one !== chosen));
      }
      if (does === 'rewords' && chosen) {
        gone.add(chosen.text);
        written.set(word, { note: note.id, row: chosen.id, by: device.account });
        write(items.map((one) => (one === chosen ? { ...one, text: word } : one)));
      }
      if (does === 'ticks' && chosen) {
        ticked.add(chosen.id);
        write(items.map((one) => (one === chosen ? { ...one, done: !one.done } : one)));
      }
      if (does === 'writes') {
        written.set(word, { note: word, row: `${word}l0`, by: device.account });
        device.notes().addPageBlock('p', aNoteOf(word, [word]), 0);
      }
      if (does === 'deletes' && all.length > 1) {
        for (const text of [note.id, ...wordsIn([note])]) deleted.add(text);
        device.notes().deleteBlock(note.id);
      }
      if (does === 'meets' || does === 'syncs') share(device);
      if (does === 'syncs') syncOne(device);
    }
    const openAll = () => {
      for (const device of devices) {
        vi.advanceTimersByTime(1000);
        share(device);
        syncOne(device);
        share(device);
      }
      const files = Object.values(clouds).flatMap((cloud) => [...cloud.values()]);
      return [server.version, ...files.map(({ version }) => version)];
    };
    // The first pass sends all changes, the second delivers them, and the third syncs the result between each
    // member's own devices.
    openAll();
    openAll();
    expect(openAll()).toEqual(openAll());
    const [words = [], ...others] = devices.map((device) => wordsIn(notesOn(device)));
    expect(others).toEqual([words, words, words]);
    // A note that one member changed comes back if another deleted it without having seen the change.
    const isSure = (word: string) => {
      const { note = '', row = '' } = written.get(word) ?? {};
      return !deleted.has(note) && !(gone.has(word) && ticked.has(row));
    };
    const left = [...written.keys()].filter((word) => !gone.has(word));
    expect(words.filter(isSure).toSorted()).toEqual(left.filter(isSure).toSorted());
    expect(new Set(words).size).toBe(words.length);
    // Words that others deleted without having seen them stay on the devices of their author.
    const isLost = (word: string) =>
      !devices.some(({ account, notes }) => {
        const all = JSON.stringify(notes().data.blocks);
        return account === written.get(word)?.by && all.includes(`"text":"${word}"`);
      });
    expect(left.filter((word) => !deleted.has(word) && isLost(word))).toEqual([]);
  });
  const takenOffWhileWritten = (
    [
      [2, 'deletes'],
      [0, 'adds'],
      [2, 'meets'],
      [1, 'syncs'],
    ] as const
  ).map(([by, does]) => ({ by, does, at: 1, row: 0 }));
  await fc.assert(check, { numRuns: 200, examples: [[takenOffWhileWritten, false]] });
});

it.each([
  ['on a shared page', 'n'],
  ['on a day', 'd'],
])('shares a note %s on both devices, and ends that though one of them is signed out', (_, id) => {
  vi.useFakeTimers({ toFake: ['Date'], now: 1e12 });
  const [phone, tablet] = [start('phone', 'ann'), start('tablet', 'ann')];
  const cloud: Cloud = new Map();
  const item = { kind: 'note', localId: id } as const;
  const syncBoth = () => {
    for (const device of [phone, tablet]) {
      vi.advanceTimersByTime(1000);
      sync(device, cloud);
    }
    return [phone, tablet].map(({ notes }) => shareInfoOf(notes().data, item)?.id);
  };
  syncBoth();
  const info = aShare({ id: 'own' });
  const sent = docHash(docFor(phone.notes().data, item));
  phone.notes().changeNotes((data) => setShareInfo(data, item, { ...info, sent }));
  expect(syncBoth()).toEqual(['own', 'own']);
  phone.notes().changeNotes((data) => endShare(data, item));
  expect([syncBoth(), syncBoth()]).toEqual([
    [undefined, 'own'],
    [undefined, 'own'],
  ]);
});

it('keeps the later version of a page that reached one of two devices before its first sync', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: 1e12 });
  const [phone, tablet] = [start('phone', 'ann'), start('tablet', 'ann')];
  const cloud: Cloud = new Map();
  for (const device of [phone, tablet]) device.set({ data: noteData([]) });
  sync(phone, cloud);
  const receive = (device: Device, version: number, words: string) => {
    const data = noteData([aNoteOf('n', [words])], [aPage('p')]);
    const mark = { id: 's', mine: false, role: 'edit', with: [], version } as const;
    const received = receiveDoc(device.notes(), docFor(data, PAGE) as ShareDoc, mark, Date.now());
    device.notes().changeNotes(() => received.data);
    vi.advanceTimersByTime(1000);
    sync(device, cloud);
  };
  receive(phone, 2, 'Milk');
  receive(tablet, 3, 'Honey');
  sync(phone, cloud);
  for (const device of [phone, tablet]) expect(wordsIn(notesOn(device))).toEqual(['Honey']);
});

it.each([
  ['the user’s own', { mine: true, role: 'owner' }],
  ['another user’s', { mine: false, role: 'edit' }],
] as const)(
  'deletes %s shared note on all devices, also where its share ends first',
  (_, whose) => {
    vi.useFakeTimers({ toFake: ['Date'], now: 1e12 });
    const [phone, tablet] = [start('phone', 'ann'), start('tablet', 'ann')];
    const cloud: Cloud = new Map();
    const item = { kind: 'note', localId: 'd' } as const;
    const sent = docHash(docFor(START, item));
    const info = { id: 'own', with: ['Bo'], version: 1, sent, ...whose };
    phone.notes().changeNotes((data) => setShareInfo(data, item, info));
    for (const device of [phone, tablet, phone]) sync(device, cloud);
    vi.advanceTimersByTime(1000);
    phone.notes().deleteBlock('d');
    sync(phone, cloud);
    tablet.notes().changeNotes((data) => setShareInfo(data, item, { ...info, with: [] }));
    tablet.notes().changeNotes((data) => endShare(data, item));
    vi.advanceTimersByTime(1000);
    for (const device of [tablet, phone]) {
      sync(device, cloud);
      expect(device.notes().data.blocks).not.toHaveProperty('d');
    }
  },
);

it.each([
  { page: 'its page', locked: false },
  { page: 'its locked page', locked: true },
])('returns a note to $page on all devices if it was edited while it was deleted', ({ locked }) => {
  vi.useFakeTimers({ toFake: ['Date'], now: 1e12 });
  const [phone, tablet, bo] = [start('phone', 'ann'), start('tablet', 'ann'), start('bo', 'bo')];
  if (locked) for (const { notes } of [phone, tablet]) notes().updatePage('p', { locked: true });
  const server: Server = { version: 1, doc: docFor(START, PAGE) as ShareDoc };
  const cloud: Cloud = new Map();
  for (const device of [phone, tablet, phone]) sync(device, cloud);
  vi.advanceTimersByTime(1000);
  bo.notes().deleteBlock('m');
  tablet.notes().setSegment('m', 'ml', () => aChecklist('ml', ['w4', 'w5']));
  for (const device of [bo, phone, tablet, phone, tablet]) {
    meet(device, server);
    if (device !== bo) sync(device, cloud);
    vi.advanceTimersByTime(1000);
  }
  meet(bo, server);
  for (const device of [phone, tablet, bo]) expect(wordsIn(notesOn(device))).toContain('w5');
});

it.each<[string, rows: readonly string[], rowsAfter: readonly string[]]>([
  ['a tick', ['w1', '✓ w2', 'w3'], ['w1', 'w2', 'w3']],
  ['a row', ['w1', 'w2', 'w3', 'w9'], ['w1', 'w2', 'w3']],
  ['a word', ['w1 Tea', 'w2', 'w3'], ['w1', 'w2', 'w3']],
])('takes back %s that another device of the user has sent to the others', (_, rows, rowsAfter) => {
  vi.useFakeTimers({ toFake: ['Date'], now: 1e12 });
  const [phone, tablet, bo] = [start('phone', 'ann'), start('tablet', 'ann'), start('bo', 'bo')];
  const server: Server = { version: 1, doc: docFor(START, PAGE) as ShareDoc };
  const cloud: Cloud = new Map();
  const write = (device: Device, id: string, words: readonly string[]) => {
    vi.advanceTimersByTime(1000);
    device.notes().setSegment(id, `${id}l`, () => aChecklist(`${id}l`, words));
  };
  for (const device of [phone, tablet, phone]) sync(device, cloud);
  write(phone, 'n', rows);
  for (const device of [phone, tablet]) sync(device, cloud);
  // The phone can't reach the sharing server.
  write(phone, 'n', rowsAfter);
  meet(tablet, server);
  write(bo, 'm', ['w4', 'w5']);
  for (const device of [bo, phone, tablet, bo]) meet(device, server);
  for (const device of [phone, tablet, phone]) sync(device, cloud);
  for (const device of [phone, tablet, bo]) {
    expect(notesOn(device).map(({ segments }) => segments[0])).toEqual([
      aChecklist('nl', rowsAfter),
      aChecklist('ml', ['w4', 'w5']),
    ]);
  }
});

it('keeps a note off a shared page once a device of the user has found that it is also shared by itself', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: 1e12 });
  const [phone, tablet] = [start('phone', 'ann'), start('tablet', 'ann')];
  const cloud: Cloud = new Map();
  const note = { kind: 'note', localId: 'n' } as const;
  const sent = docHash(docFor(START, note));
  const info = { ...infoOf(phone), id: 'own', mine: true, sent };
  for (const { notes } of [phone, tablet]) {
    notes().changeNotes((data) => setShareInfo(data, note, info));
  }
  for (const device of [phone, tablet, phone, tablet]) sync(device, cloud);
  vi.advanceTimersByTime(1000);
  phone.notes().changeNotes(takeApart);
  for (const device of [phone, tablet, phone]) sync(device, cloud);
  for (const device of [phone, tablet]) {
    expect(notesOn(device).map(({ id }) => id)).toEqual(['n-on-p', 'm']);
    expect(device.notes().data.blocks.n).not.toHaveProperty('pageId');
  }
});

it('deletes a note that had returned to its page before', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: 1e12 });
  const [phone, tablet, bo] = [start('phone', 'ann'), start('tablet', 'ann'), start('bo', 'bo')];
  const server: Server = { version: 1, doc: docFor(START, PAGE) as ShareDoc };
  const cloud: Cloud = new Map();
  const pass = (device: Device) => {
    vi.advanceTimersByTime(1000);
    meet(device, server);
    if (device !== bo) sync(device, cloud);
  };
  for (const device of [phone, tablet, phone]) pass(device);
  phone.notes().deleteBlock('m');
  bo.notes().setSegment('m', 'ml', () => aChecklist('ml', ['w4', 'w5']));
  for (const device of [phone, bo, phone]) pass(device);
  expect(wordsIn(notesOn(phone))).toContain('w5');
  meet(tablet, server);
  tablet.notes().deleteBlock('m');
  for (const device of [tablet, phone, tablet]) {
    pass(device);
    expect(wordsIn(notesOn(device))).not.toContain('w5');
  }
});
