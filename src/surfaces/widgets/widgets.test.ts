import { beforeEach, expect, it, vi } from 'vitest';
import { findTick } from '@/model/notes/tickItems';
import { todayKey } from '@/model/time/dayKey';
import type { AppState } from '@/platform/appState/types';
import type { WidgetEvent } from '@/platform/widgets/types';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aChecklist, aNote, aPage, aPageDate, noteData } from '@/testing/notes';
import { linesToDraw } from './PageWidget';
import { checklistNow, countdownNow, pageNow, runSheetNow } from './render';
import { startWidgetSync } from './startWidgetSync';
import { widgetTaskHandler } from './widgetTaskHandler';

const phone = vi.hoisted(() => ({
  redrawn: [] as string[],
  isFull: false,
  state: 'active' as AppState,
  tell: (_state: AppState) => {},
  turn: () => {},
}));
vi.mock('react-native', () => ({ Platform: { OS: 'android' } }));
vi.mock('@/platform/widgets', () => ({
  Box: () => null,
  Words: () => null,
  Picture: () => null,
  widgetHost: {
    exists: true,
    onScreenChange: (listener: () => void) => {
      phone.turn = listener;
      return () => {};
    },
    redraw: async (name: string) => {
      phone.redrawn.push(name);
    },
  },
}));
vi.mock('@/platform/notifications', async () => ({
  notifications: (await import('@/testing/phone')).phoneNotifications,
}));
vi.mock('@/platform/appState', () => ({
  currentAppState: () => phone.state,
  onAppState: (listener: typeof phone.tell) => {
    phone.tell = listener;
    return () => {};
  },
}));
vi.mock('@/storage/persistence', () => ({
  startPersistence: async () => {},
  flushSaves: async () => {
    if (phone.isFull) throw new Error('disk full');
  },
}));

const start = '2099-01-01';
const date = aPageDate(start, { countdown: true });
const data = noteData(
  [aNote('a', { dayKey: todayKey(), segments: [aChecklist('l', ['Secret milk'])] })],
  [aPage('trip', { title: 'Secret trip', date })],
);
const pageWidgets = { 3: 'trip', 4: 'gone' };

beforeEach(() => {
  vi.useFakeTimers();
  phone.isFull = false;
  useNotes.setState({ ...START_STATE, data, settings: { ...START_STATE.settings, pageWidgets } });
});

const redrawnBy = (change: () => void, waitMs = 0) => {
  phone.redrawn = [];
  change();
  vi.advanceTimersByTime(waitMs);
  return phone.redrawn;
};

it('redraws just the widgets that show something else', () => {
  const { setTitle, updateSettings, updatePage } = useNotes.getState();
  expect(redrawnBy(() => startWidgetSync())).toHaveLength(7);
  expect(redrawnBy(() => setTitle('a', 'My Note'), 5000)).toEqual([]);
  expect(redrawnBy(() => setTitle('a', 'Shopping'), 799)).toEqual([]);
  expect(redrawnBy(() => {}, 1)).toEqual(['Checklist']);

  // Widgets are redrawn at once when notes are hidden or locked.
  expect(redrawnBy(() => updateSettings({ lockRuvo: true }))).toEqual([
    'Checklist',
    'RunSheet',
    'Page',
    'Countdown',
  ]);
  const shown = [checklistNow(), runSheetNow(), pageNow('3'), countdownNow()];
  expect(JSON.stringify(shown)).not.toContain('Secret');
  expect(runSheetNow()).toEqual({ state: 'locked' });
  updateSettings({ lockRuvo: false });
  expect(redrawnBy(() => updatePage('trip', { locked: true }))).toEqual(['Page', 'Countdown']);
  expect(redrawnBy(() => updateSettings({ pageWidgets: { 3: 'gone' } }), 800)).toEqual(['Page']);
  expect(redrawnBy(() => phone.tell('active'))).toHaveLength(7);

  // Turned back after the user has left, the phone shows them in another size.
  expect(redrawnBy(() => phone.turn())).toEqual([]);
  phone.state = 'background';
  expect(redrawnBy(() => phone.turn())).toHaveLength(7);
});

const event = (widgetName: string, fields: Partial<WidgetEvent>): WidgetEvent => ({
  widget: { widgetId: 3, widgetName, height: 200, fontScale: 1 },
  kind: 'tap',
  data: undefined,
  draw: () => {},
  ...fields,
});

it('undoes a tick that can’t be saved, and accepts the next tap', async () => {
  const data = { id: 'l0', done: true, drawn: 'x' };
  const tap = event('Checklist', { action: 'TOGGLE', data });
  const isDone = () => findTick(useNotes.getState().data, 'l0')?.done;
  phone.isFull = true;
  await widgetTaskHandler(tap);
  expect(isDone()).toBe(false);
  phone.isFull = false;
  await widgetTaskHandler(tap);
  expect(isDone()).toBe(true);
});

it('shows and ticks a list that was typed and never left, as the user went to the home screen', async () => {
  const text = { id: 't', type: 'text', text: 'milk\neggs\nbread' } as const;
  const note = aNote('a', { dayKey: todayKey(), segments: [text] });
  useNotes.setState({ data: noteData([note]) });
  useUI.setState({ editing: { blockId: 'a', dayKey: todayKey() }, editedSegIds: new Set(['t']) });
  phone.state = 'background';
  const [milk] = checklistNow().items;
  expect(milk).toMatchObject({ text: 'milk', done: false });
  const data = { id: milk?.id, done: true, drawn: 'y' };
  await widgetTaskHandler(event('Checklist', { action: 'TOGGLE', data }));
  expect(checklistNow()).toMatchObject({ done: 1, total: 3 });
  useUI.setState({ editing: null });
  expect(checklistNow()).toMatchObject({ done: 1, total: 3 });
});

it('contains the day’s repeating notes even if the user hasn’t opened the application', async () => {
  const list = aChecklist('r', ['Water the plants']);
  const daily = {
    id: 'daily',
    title: '',
    segments: [list],
    days: [0, 1, 2, 3, 4, 5, 6],
    createdAt: 1,
  };
  useNotes.getState().updateSettings({ schedules: [daily] });
  await widgetTaskHandler(event('Checklist', { kind: 'draw' }));
  expect(JSON.stringify(checklistNow())).toContain('Water the plants');
});

it('forgets the page of a widget that is gone, and no other', async () => {
  await widgetTaskHandler(event('Page', { kind: 'deleted' }));
  expect(useNotes.getState().settings.pageWidgets).toEqual({ 4: 'gone' });
});

it('draws nothing for a name that is no widget', async () => {
  const draw = vi.fn();
  await widgetTaskHandler(event('constructor', { kind: 'draw', draw }));
  expect(draw).not.toHaveBeenCalled();
});

it('doesn’t end a page with a heading whose content doesn’t fit', () => {
  const lines = ['text', 'text', 'heading', 'text'].map((kind) => ({ kind, text: '' }) as never);
  expect([1, 2, 3, 4].map((rows) => linesToDraw(lines, rows).length)).toEqual([1, 2, 2, 4]);
  expect(linesToDraw(lines.slice(0, 3), 3)).toHaveLength(3);
});
