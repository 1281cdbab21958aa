import type { Millis, NoteData } from '@/model/records';
import { currentAppState, onAppState } from '@/platform/appState';
import { after } from '@/platform/clock';
import { widgetHost } from '@/platform/widgets';
import { useNotes } from '@/state/useNotes';
import { hideOutside } from '@/surfaces/covers/covers';
import { mayChangeOutside } from '@/surfaces/mayChangeOutside';
import { refreshAndroidWidgets } from './refreshAndroidWidgets';
import { contentOf, WIDGET_NAMES, type WidgetName } from './render';

const PAUSE_MS: Millis = 800;

const lockedPages = ({ pages }: NoteData): string =>
  Object.values(pages)
    .filter(({ locked }) => locked)
    .map(({ id }) => id)
    .join();

/**
 * Keeps the widgets in line with the notes while the application runs. Only those whose content has changed are redrawn.
 * While it is closed, Android asks `widgetTaskHandler` for a new drawing every `updatePeriodMillis` (app.json), and so
 * shows the new day after midnight.
 */
export function startWidgetSync(): () => void {
  if (!widgetHost.exists) return () => {};
  const shown = new Map<WidgetName, string>();
  let cancel = () => {};

  const findChanged = () =>
    WIDGET_NAMES.filter((name) => {
      const content = contentOf(name);
      const isChanged = shown.get(name) !== content;
      shown.set(name, content);
      return isChanged;
    });
  const publish = () => {
    cancel();
    void refreshAndroidWidgets(findChanged());
  };
  // All widgets show the day or the time in some way, and both may have changed.
  const publishAll = () => {
    cancel();
    findChanged();
    void refreshAndroidWidgets();
  };

  const stopNotes = useNotes.subscribe((notes, before) => {
    if (!mayChangeOutside(notes, before)) return;
    const isCovered = hideOutside(notes.settings) !== hideOutside(before.settings);
    const isLocked =
      notes.data.pages !== before.data.pages &&
      lockedPages(notes.data) !== lockedPages(before.data);
    // What was just hidden or locked must leave the home screen at once.
    if (isCovered || isLocked) return publish();
    cancel();
    cancel = after(PAUSE_MS, publish);
  });
  const stopAppState = onAppState((state) => {
    if (state === 'active') publishAll();
    // Android stops the timers of an application in the background.
    if (state === 'background') publish();
  });
  // The user held the phone sideways, left the application, and turned it back: the home screen is upright.
  const stopScreen = widgetHost.onScreenChange(() => {
    if (currentAppState() !== 'active') publishAll();
  });
  publishAll();
  return () => {
    cancel();
    stopNotes();
    stopAppState();
    stopScreen();
  };
}
