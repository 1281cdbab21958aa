import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import { findTick, type Tick, tickItems } from '@/model/notes/tickItems';
import { todayKey } from '@/model/time/dayKey';
import { now } from '@/platform/clock';
import type { WidgetEvent, WidgetInfo } from '@/platform/widgets/types';
import { notesAsLeft } from '@/state/notesAsLeft';
import { useNotes } from '@/state/useNotes';
import { appliedKeys, rememberApplied } from '@/storage/inbox/appliedKeys';
import { changeOnce } from '@/storage/inbox/changeOnce';
import { flushSaves, startPersistence } from '@/storage/persistence';
import { finishTyped } from '@/surfaces/finishTyped';
import { followTodaysRepeats } from '@/surfaces/lockScreen/followChecklist';
import { parseWidgetToggle, type WidgetToggle } from '@/surfaces/snapshots/widgetToggles';
import { syncOutside } from '@/surfaces/syncOutside';
import { TOGGLE } from './ChecklistWidget';
import { readsNotes, render } from './render';

/** Handles an event of a widget, whether the application is open, starting or closed. */
export async function widgetTaskHandler(event: WidgetEvent): Promise<void> {
  const { widget, kind } = event;
  const { widgetName: name } = widget;
  if (kind === 'deleted') {
    if (name === 'Page') await forgetPage(widget);
    return;
  }
  // A tap on any other widget opens a link, which the home screen does by itself.
  if (kind === 'tap' && name !== 'Checklist') return;
  if (readsNotes(name)) await startPersistence();
  const { data } = useNotes.getState();
  if (name === 'Checklist') await beginDay();
  if (kind === 'tap') await takeTap(event);
  const drawing = render(widget);
  if (drawing) event.draw(drawing);
  if (useNotes.getState().data !== data) await syncOutside();
}

/** Makes today's copies of repeating notes, for users who look at the widget before they open the application. */
async function beginDay(): Promise<void> {
  const { data, makeScheduledCopies } = useNotes.getState();
  const today = todayKey(now());
  makeScheduledCopies(today);
  if (useNotes.getState().data === data) return;
  await flushSaves().catch(() => {});
  await followTodaysRepeats(today, data).catch(() => {});
}

async function forgetPage({ widgetId }: WidgetInfo): Promise<void> {
  await startPersistence();
  const { settings, updateSettings } = useNotes.getState();
  const { [String(widgetId)]: _gone, ...pageWidgets } = settings.pageWidgets;
  updateSettings({ pageWidgets });
  await flushSaves().catch(() => {});
}

async function takeTap({ action, data }: WidgetEvent): Promise<void> {
  const toggle = parseWidgetToggle(data);
  if (action !== TOGGLE || typeof toggle === 'string') return;
  const { id } = toggle.value;
  const drawn = isPlainRecord(data) && isText(data.drawn) ? data.drawn : '';
  await applyTick(toggle.value, `${drawn} ${id}`);
}

/** Applies a tick once. If it can't be saved, it is reverted, so that the widget shows what is on disk. */
async function applyTick({ id, done }: WidgetToggle, key: string): Promise<void> {
  let before: Tick | undefined;
  let isNew = false;
  const change = () => {
    before = findTick(notesAsLeft(), id);
    isNew = true;
    if (!before) return;
    finishTyped(before.blockId);
    useNotes.getState().tickItems([{ ...before, done }]);
  };
  try {
    await changeOnce('widget', key, change);
  } catch {
    if (!isNew) return;
    const back = before ? [before] : [];
    useNotes.getState().changeNotes((data) => tickItems(data, back, now()));
    rememberApplied(
      'widget',
      appliedKeys('widget').filter((known) => known !== key),
    );
  }
}
