import type { Millis, NoteData } from '@/model/records';
import { onAppState } from '@/platform/appState';
import { after } from '@/platform/clock';
import { widgetHost } from '@/platform/widgets';
import { useNotes } from '@/state/useNotes';
import { hideOutside } from '@/surfaces/covers/covers';
import { refreshAndroidWidgets } from './refreshAndroidWidgets';
import { checklistNow, countdownNow, pageNow, runSheetNow, type WidgetName } from './render';

const PAUSE_MS: Millis = 800;

/** What the widgets with something of the notes in them show. */
const SHOWN = {
  RunSheet: runSheetNow,
  Page: () =>
    Object.keys(useNotes.getState().settings.pageWidgets).map((id) => [id, pageNow(id)] as const),
  Checklist: checklistNow,
  Countdown: countdownNow,
} satisfies Partial<Record<WidgetName, () => unknown>>;

const NAMES = Object.keys(SHOWN) as readonly (keyof typeof SHOWN)[];

const lockedPages = ({ pages }: NoteData): string =>
  Object.values(pages)
    .filter(({ locked }) => locked)
    .map(({ id }) => id)
    .join();

/** Keeps the widgets in line with the notes. Only those are drawn anew that show something else. */
export function startWidgetSync(): () => void {
  if (!widgetHost.exists) return () => {};
  const shown = new Map<WidgetName, string>();
  let cancel = () => {};

  const findChanged = () =>
    NAMES.filter((name) => {
      const text = JSON.stringify(SHOWN[name]()) ?? '';
      const isChanged = shown.get(name) !== text;
      shown.set(name, text);
      return isChanged;
    });
  const publish = () => {
    cancel();
    void refreshAndroidWidgets(findChanged());
  };
  // The day and the time may be others too, which all of them show in some way.
  const publishAll = () => {
    cancel();
    findChanged();
    void refreshAndroidWidgets();
  };

  const stopNotes = useNotes.subscribe((notes, before) => {
    const isCovered = hideOutside(notes.settings) !== hideOutside(before.settings);
    const isOther = notes.data !== before.data;
    if (!isCovered && !isOther) return;
    const isLocked =
      notes.data.pages !== before.data.pages &&
      lockedPages(notes.data) !== lockedPages(before.data);
    // What is covered from now on must not stand on the home screen any longer.
    if (isCovered || isLocked) return publish();
    cancel();
    cancel = after(PAUSE_MS, publish);
  });
  const stopAppState = onAppState((state) => {
    if (state === 'active') publishAll();
    // Soon the phone lets no time pass here any more.
    if (state === 'background') publish();
  });
  publishAll();
  return () => {
    cancel();
    stopNotes();
    stopAppState();
  };
}
