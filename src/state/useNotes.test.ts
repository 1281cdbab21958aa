import { beforeEach, describe, expect, it, vi } from 'vitest';
import { makeBlock, makeTextSegment } from '@/model/notes/makeBlock';
import { itemTimesIn } from '@/model/notices/itemTimes';
import type { Block, ShareInfo } from '@/model/records';
import { DEFAULT_SETTINGS, type Settings } from '@/model/settings';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import { START_STATE } from './notesState';
import { useNotes } from './useNotes';

const DAY = '2026-03-02';
const notes = useNotes.getState;
const block = (id: string) => notes().data.blocks[id];
const tombstones = () => Object.keys(notes().settings.syncTombstones);

function start(blocks: readonly Block[] = [], settings: Partial<Settings> = {}) {
  useNotes.setState({
    ...START_STATE,
    data: noteData(blocks, [aPage('p')]),
    settings: { ...DEFAULT_SETTINGS, ...settings },
  });
}

/** The number of times that subscribers are called while the actions run. */
function changesDuring(act: () => void): number {
  const listener = vi.fn();
  const stop = useNotes.subscribe(listener);
  act();
  stop();
  return listener.mock.calls.length;
}

beforeEach(() => start());

it('doesn’t notify subscribers of an action that changes nothing', () => {
  start([aNote('a', { title: 'A' }), aNote('on page', { pageId: 'p' })]);
  const changes = changesDuring(() => {
    notes().setTitle('a', 'A');
    notes().setSegment('a', 'gone', () => aChecklist('x', []));
    notes().setSegments('a', (segments) => segments);
    notes().togglePinned('on page');
    notes().moveBlock(DAY, 0, 5);
    notes().settleTypedTimes('a', new Set(), 0);
    notes().updateSettings({ theme: DEFAULT_SETTINGS.theme });
    expect(notes().deleteBlock('valueOf')).toBeNull();
    expect(notes().moveToDay('a', DAY)).toBeNull();
  });
  expect(changes).toBe(0);
  expect(tombstones()).toEqual([]);
});

it('refuses changes in place', () => {
  notes().addBlock(makeBlock('checklist', DAY));
  const [added] = Object.values(notes().data.blocks);
  expect(() => Object.assign(added?.segments[0] ?? {}, { type: 'text' })).toThrow(TypeError);
  expect(() => Object.assign(notes().data.days, { [DAY]: [] })).toThrow(TypeError);
});

describe('deleting and undoing', () => {
  it('restores a note with a later time than its tombstone', () => {
    start([aNote('a'), aNote('b')]);
    const snapshot = notes().deleteBlock('a');
    expect(notes().data.days[DAY]).toEqual(['b']);
    if (snapshot) notes().restoreBlock(snapshot);
    expect(notes().data.days[DAY]).toEqual(['a', 'b']);
    const { a: deletedAt = Infinity } = notes().settings.syncTombstones;
    expect(block('a')?.updatedAt).toBeGreaterThan(deletedAt);
  });

  it('tombstones what goes with a day, and keeps its saved notes', () => {
    start([aNote('saved', { saved: true }), aNote('other')]);
    notes().deleteDay(DAY);
    expect(tombstones()).toEqual(['other']);
    expect(block('saved')).toMatchObject({
      standalone: true,
      updatedAt: notes().settings.syncTombstones.other,
    });
    notes().toggleSaved('saved');
    expect(block('saved')?.saved).toBe(true);
  });

  it('keeps the installation’s own settings after a reset', () => {
    const kept = { installedAt: 5, syncDevice: 'me', lastBackupAt: 7 };
    start([aNote('a')], { ...kept, theme: 'x', syncTombstones: { z: 1 } });
    notes().clearNotes();
    expect(notes().settings.theme).toBe('x');
    const shared = { id: 's', mine: true, role: 'owner' } as ShareInfo;
    useNotes.setState({ data: noteData([{ ...aNote('b'), shared }]), hydrated: true });
    notes().resetAll();
    expect(notes().data.blocks).toEqual({});
    expect(notes().settings).toEqual({ ...DEFAULT_SETTINGS, ...kept });
  });
});

describe('finishEditing', () => {
  it.each<[string, Partial<Block>, number | null, string[]]>([
    ['was never synced', {}, null, []],
    ['is younger than the last sync', {}, 99, []],
    ['is as old as the last sync', {}, 100, ['new']],
  ])(
    'removes an untouched note, which leaves a tombstone when it %s',
    (_, fields, syncMergedAt, left) => {
      start([{ ...aNote('new'), ...fields, createdAt: 100 }], { syncMergedAt });
      expect(notes().finishEditing('new', [])).toEqual([]);
      expect(notes().data).toMatchObject({ blocks: {}, days: {} });
      expect(tombstones()).toEqual(left);
    },
  );

  it('keeps a shared list that another member has emptied', () => {
    start([{ ...aNote('list'), shared: { mine: false, role: 'edit' } as ShareInfo }]);
    notes().finishEditing('list', []);
    expect(notes().data.blocks).toHaveProperty('list');
  });

  it('keeps saved and titled notes without the parts that were emptied', () => {
    const segments = [aChecklist('x', ['']), aChecklist('y', [''])];
    start([aNote('saved', { saved: true, segments }), aNote('titled', { title: 'T', segments })]);
    for (const id of ['saved', 'titled']) {
      notes().finishEditing(id, ['x']);
      expect(block(id)?.segments).toEqual([segments[1]]);
    }
  });

  it('formats what was edited, and brings the typed text back', () => {
    const text = makeTextSegment('- milk\n- bread\n- eggs');
    start([aNote('a', { title: 'Shop', segments: [text] })]);
    expect(notes().finishEditing('a', [])).toEqual([]);
    const undo = notes().finishEditing('a', [text.id]);
    expect(block('a')?.segments).toMatchObject([{ items: [{ text: 'milk' }, {}, {}] }]);
    expect(notes().settings.smartUsed).toBe(true);
    notes().undoSmartFormat(undo);
    expect(block('a')?.segments).toEqual([{ ...text, smartFormatOptOut: true }]);

    start([aNote('a', { title: 'Shop', segments: [text] })], { smartFormat: false });
    expect(notes().finishEditing('a', [text.id])).toEqual([]);
    expect(block('a')?.segments).toEqual([text]);
  });
});

it('reads “at 8”, written in the evening, as this evening, although the note was open since the morning', () => {
  vi.useFakeTimers({ now: new Date(`${DAY}T07:00`) });
  const empty = makeBlock('text', DAY);
  const [text] = empty.segments;
  start([empty]);
  vi.setSystemTime(new Date(`${DAY}T19:00`));
  notes().setSegment(empty.id, text?.id ?? '', (segment) => ({
    ...segment,
    text: 'Call mum at 8\nBuy stamps',
  }));
  notes().finishEditing(empty.id, [text?.id ?? '']);
  const written = block(empty.id);
  expect(written?.createdAt).toBe(Date.now());
  expect(written && itemTimesIn(written)[0]?.when.time?.hours).toBe(20);
  vi.useRealTimers();
});

describe('the time of a change', () => {
  // The time of a change from a device whose clock is ahead.
  const AHEAD = Date.now() + 5 * 60_000;

  it('is later than that of the previous version, even with a wrong clock', () => {
    start([aNote('a', { updatedAt: AHEAD, segments: [aChecklist('list', ['Milk'])] })]);
    const times = [
      () => notes().setTitle('a', 'Shopping'),
      () => notes().togglePinned('a'),
      () =>
        notes().changeNotes(({ blocks, ...data }) => ({
          ...data,
          blocks: { a: { ...(blocks.a as Block), title: 'Ticked', updatedAt: 5 } },
        })),
      () => notes().moveToDay('a', '2026-03-05'),
      () => notes().moveNoteToPage('a', { pageId: 'p' }),
    ].map((act) => {
      act();
      return block('a')?.updatedAt;
    });
    expect(times).toEqual([1, 2, 3, 4, 5].map((change) => AHEAD + change));
  });

  it('of a deletion is not before the note’s', () => {
    start([aNote('a', { updatedAt: AHEAD })]);
    const snapshot = notes().deleteBlock('a');
    expect(notes().settings.syncTombstones).toEqual({ a: AHEAD });
    if (snapshot) notes().restoreBlock(snapshot);
    expect(block('a')?.updatedAt).toBe(AHEAD + 1);
  });
});
