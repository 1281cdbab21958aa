import { beforeEach, describe, expect, it } from 'vitest';
import { makeRowSegment } from '@/model/notes/makeBlock';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { todayKey } from '@/model/time/dayKey';
import { aChecklist, aNote, aPage, aPageDate, noteData } from '@/testing/notes';
import { START_STATE } from './notesState';
import { useNotes } from './useNotes';

const DAY = '2026-03-02';
const notes = useNotes.getState;
const block = (id: string) => notes().data.blocks[id];
const page = (id: string) => notes().data.pages[id];
const tombstones = () => Object.keys(notes().settings.syncTombstones);

const timeline = () => makeRowSegment('timeline');
const onPage = { pageId: 'p' };

beforeEach(() => {
  useNotes.setState({
    ...START_STATE,
    data: noteData(
      [
        aNote('day', { title: 'Plans' }),
        aNote('list', { ...onPage, segments: [aChecklist('x', ['✓ a', 'b', '✓ c'])] }),
        aNote('first', { ...onPage, segments: [timeline(), timeline()] }),
        aNote('second', { ...onPage, segments: [timeline()] }),
      ],
      [aPage('p', { title: 'Trip', pinned: true })],
    ),
  });
});

it('updates the time of a page only if the patch changes it', () => {
  const before = page('p');
  notes().updatePage('p', { pinned: true, title: 'Trip' });
  expect(page('p')).toBe(before);
  notes().updatePage('p', { pinned: false });
  expect(page('p')).toMatchObject({ title: 'Trip', pinned: false });
  expect(page('p')?.updatedAt).toBeGreaterThan(1);
});

it('makes a page of imported notes', () => {
  const segments = [aChecklist('y', ['Milk'])];
  const id = notes().importPage('Shop', 'This week', [
    { title: 'A', segments },
    { title: 'B', segments: [] },
  ]);
  expect(page(id)).toMatchObject({ title: 'Shop', subtitle: 'This week' });
  const imported = page(id)?.blockIds.map(block);
  expect(imported).toMatchObject([
    { title: 'A', segments, pageId: id },
    { title: 'B', dayKey: todayKey() },
  ]);
});

it('adds the days of a date to the first timeline only', () => {
  const date = aPageDate(DAY, { end: '2026-03-04' });
  const rowCounts = () =>
    ['first', 'second'].flatMap((id) =>
      block(id)?.segments.map((segment) => segment.type === 'timeline' && segment.items.length),
    );
  notes().setPageDate('p', date);
  expect(page('p')?.date).toEqual(date);
  expect(rowCounts()).toEqual([3, 1, 1]);

  const dated = notes().data;
  const { start, ...rest } = date;
  notes().setPageDate('p', { ...rest, start });
  expect(notes().data).toBe(dated);
  notes().setPageDate('p');
  expect(page('p')).not.toHaveProperty('date');
});

it('names the rows of an itinerary from a template after the days of the page', () => {
  const id = notes().createPage('Trip');
  notes().setPageDate(id, aPageDate(DAY, { end: '2026-03-03' }));
  const items = ['Fri', 'Sat', 'Sun'].map((label) => ({ id: label, label, text: '' }));
  notes().applyPreset(id, [{ title: 'Plan', segments: [{ id: 't', type: 'timeline', items }] }]);
  const [note = ''] = page(id)?.blockIds ?? [];
  expect(block(note)?.segments).toMatchObject([
    { items: [{ label: 'Mon 2' }, { label: 'Tue 3' }] },
  ]);
});

it('Undo restores the ticks after a reset, except in notes deleted since', () => {
  const before = block('list')?.segments;
  const ticked = notes().resetChecklists('p');
  expect(ticked.map((item) => item.itemId)).toEqual(['x0', 'x2']);
  expect(block('list')?.segments).toEqual([aChecklist('x', ['a', 'b', 'c'])]);
  notes().retick([{ blockId: 'valueOf', itemId: 'x1', done: true }, ...ticked]);
  expect(block('list')?.segments).toEqual(before);
});

it('tombstones what deleting a page and undoing a move remove', () => {
  const snapshot = notes().moveNoteToPage('day', { newPage: true });
  if (!snapshot) throw new Error('The note did not move');
  notes().undoMoveNote(snapshot);
  expect(notes().data.days[DAY]).toEqual(['day']);
  expect(tombstones().sort()).toEqual([snapshot.pageId, snapshot.stubId].sort());

  notes().deletePage('p');
  expect(tombstones()).toEqual(expect.arrayContaining(['p', 'list', 'first', 'second']));
  expect(Object.keys(notes().data.blocks)).toEqual(['day']);
});

it('Undo returns a moved note to its day even if its new page was deleted', () => {
  const before = block('day');
  const snapshot = notes().moveNoteToPage('day', { pageId: 'p' });
  if (!snapshot) throw new Error('The note did not move');
  notes().deletePage('p');
  expect(block('day')).toBeUndefined();
  notes().undoMoveNote(snapshot);
  expect(notes().data.days[DAY]).toEqual(['day']);
  expect(block('day')).toEqual({ ...before, updatedAt: expect.any(Number) });
  const deletedAt = notes().settings.syncTombstones.day;
  expect(block('day')?.updatedAt).toBeGreaterThan(deletedAt ?? Number.POSITIVE_INFINITY);
});

describe('templates and repeating notes', () => {
  it('keep and forget a template', () => {
    const preset = notes().savePreset('p');
    expect(preset).toMatchObject({ name: 'Trip' });
    expect(notes().savePreset('gone')).toBeNull();
    expect(notes().settings.userPresets).toEqual([preset]);
    notes().deletePreset(preset?.id ?? '');
    expect(notes().settings.userPresets).toEqual([]);
    expect(tombstones()).toEqual([preset?.id]);
  });

  it('forget a starter', () => {
    const starter = { id: 'mine', name: 'Mine', title: 'Mine', segments: [] };
    notes().updateSettings({ userStarters: [starter] });
    notes().deleteStarter('mine');
    expect(notes().settings.userStarters).toEqual([]);
    expect(tombstones()).toEqual(['mine']);
  });

  it('end a repeating note, whose id stays with the note', () => {
    const before = notes();
    notes().setSchedule('day', null);
    expect(notes()).toBe(before);
    notes().setSchedule('day', { days: [1] });
    const [schedule] = notes().settings.schedules;
    expect(block('day')?.scheduleId).toBe(schedule?.id);

    notes().makeScheduledCopies('2026-03-09');
    const copied = notes();
    expect(copied.data.days['2026-03-09']).toHaveLength(1);
    notes().makeScheduledCopies('2026-03-09');
    expect(notes()).toBe(copied);

    notes().setSchedule('day', null);
    expect(notes().settings.schedules).toEqual([]);
    expect(tombstones()).toContain(schedule?.id);
    expect(block('day')?.scheduleId).toBe(schedule?.id);
  });
});

it('merges what a backup collected and returns the preferences that differ', () => {
  const { data } = notes();
  expect(notes().importBackup(data)).toEqual({});
  const backup = { ...DEFAULT_SETTINGS, theme: 'sea', gemsWon: ['ruby'], syncDevice: 'other' };
  expect(notes().importBackup(data, backup)).toEqual({ theme: 'sea' });
  expect(notes().settings).toEqual({ ...DEFAULT_SETTINGS, gemsWon: ['ruby'] });
});
