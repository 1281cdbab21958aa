import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import { findTick, type Tick, tickItems } from '@/model/notes/tickItems';
import { todayKey } from '@/model/time/dayKey';
import { now } from '@/platform/clock';
import type { WidgetEvent, WidgetInfo } from '@/platform/widgets/types';
import { useNotes } from '@/state/useNotes';
import { appliedKeys, rememberApplied } from '@/storage/inbox/appliedKeys';
import { changeOnce } from '@/storage/inbox/changeOnce';
import { flushSaves, startPersistence } from '@/storage/persistence';
import { followTodaysRepeats } from '@/surfaces/lockScreen/followChecklist';
import { parseWidgetToggle, type WidgetToggle } from '@/surfaces/snapshots/widgetToggles';
import { syncOutside } from '@/surfaces/syncOutside';
import { TOGGLE } from './ChecklistWidget';
import { readsNotes, render } from './render';

/** Does what the home screen asks for, whether the application is open, starting or closed. */
export async function widgetTaskHandler(event: WidgetEvent): Promise<void> {
  const { widget, kind } = event;
  const { widgetName: name } = widget;
  if (kind === 'deleted') {
    if (name === 'Page') await forgetPage(widget);
    return;
  }
  // A tap on the others opens a link, and the home screen does that by itself.
  if (kind === 'tap' && name !== 'Checklist') return;
  if (readsNotes(name)) await startPersistence();
  const { data } = useNotes.getState();
  if (name === 'Checklist') await beginDay();
  if (kind === 'tap') await takeTap(event);
  const drawing = render(widget);
  if (drawing) event.draw(drawing);
  if (useNotes.getState().data !== data) await syncOutside();
}

/** Repeating notes are there in the morning, also for somebody who only looks at the home screen. */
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

/** A tick that can't be saved is taken back: the widget shows what is on disk. */
async function applyTick({ id, done }: WidgetToggle, key: string): Promise<void> {
  let before: Tick | undefined;
  let isNew = false;
  const change = () => {
    const { data, tickItems } = useNotes.getState();
    before = findTick(data, id);
    isNew = true;
    if (before) tickItems([{ ...before, done }]);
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
